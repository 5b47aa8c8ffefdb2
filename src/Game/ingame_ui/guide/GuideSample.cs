/*
 * Flattens the guide table into one list of item and page pairs and shows them in turn, starting
 * again after the last. OnStart builds the list and the dialog, whose handler turns the page and
 * calls Show. Show makes the new target only when the dialog calls back, so until then OnTick has
 * none to follow.
 */
using Engine.Scenes;
using Game.App;
using Game.Config;

namespace Game.IngameUi;

/// <summary>The guided steps in the gallery, each pointing at the same stand-in. A tap brings the next page.</summary>
public sealed class GuideSample : Component
{
    [NotCopied]
    private List<UIEffectPlayer> _effects = [];

    [NotCopied]
    private GuideTarget? _target;

    [NotCopied]
    private GuideDialog _dialog = null!;

    [NotCopied]
    private int _shown;

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnStart()
    {
        _effects = [];
        Node.CollectBelow(_effects);
        foreach (UIEffectPlayer effect in _effects)
        {
            effect.CreateEffect();
            effect.ShowEffect(null);
        }

        (FtueItem Item, int Page)[] pages =
        [
            .. new ConfigOperator(FtueManager.File).ReadAs<Dictionary<string, FtueProgress>>()!.Values
                .SelectMany(lesson => lesson.ftueItems)
                .SelectMany(item => item.Pages.Select((_, page) => (item with { lockEvent = false }, page))),
        ];
        // The handler reads the field only when it runs, after the assignment. With three pages,
        // _shown goes 1, 2, 3 and the index 1, 2, 0.
        _dialog = new GuideDialog(Node, () => _dialog.TurnOver(() => Show(pages[++_shown % pages.Length])));
        Show(pages[0]);
    }

    protected override void OnTick()
    {
        _effects.ForEach(static effect => effect.DoUpdate());
        _target?.Follow();
        _dialog.Follow();
    }

    private void Show((FtueItem Item, int Page) step)
    {
        var mask = new GuideMask(Node);
        LessonHand hand = Node.GetBelow<LessonHand>()!;
        // Has to precede the next target: both use the window's one Aim node, which PutBack
        // switches off.
        _target?.PutBack();
        _target = null;
        hand.Hide();
        mask.Cover(dark: true);
        _dialog.Say(step.Item, step.Page, thing: null, () =>
        {
            _target = step.Item.Points ? new GuideTarget(Scene.Find("StandIn")!, step.Item, Node, mask, hand) : null;
            _dialog.Prompt(LessonWait.Tap, step.Item.dialogType);
        });
    }
}

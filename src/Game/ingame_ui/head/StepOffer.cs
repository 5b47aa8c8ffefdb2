using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Config;
using Game.Editor;
using Game.Play;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>The bubble that rises from an earned star and offers one more step for a video.</summary>
internal sealed class StepOffer
{
    private const int LastStageWithout = 20;

    /// <summary>Seconds until the counter shows the step.</summary>
    private const double StepDelay = 1;

    private readonly EffectScope _effects;
    private readonly Button _button;
    private readonly Node _leaving;
    private readonly Node _bursting;

    public StepOffer(UIWindow head, EffectScope effects)
    {
        _effects = effects;
        _button = head.AddButtonClick("+1StepBtn", OnAddStepByStar);
        _leaving = head.GetChild("+1StepBtnOut");
        _bursting = head.GetChild("+1StepBtnClick");
    }

    private static string VideoId => AdPlacement.Of("oneMove");

    private static bool IsOfUse => !StageEditing.IsTrial && StageTry.Current is { IsStageFinish: false, Game.IsOver: false };

    public void Reset() => _button.Node.Active = _leaving.Active = _bursting.Active = false;

    public void RiseFrom(Node star)
    {
        if (GlobalVars.CurStageNum > LastStageWithout && GameEnviroment.Instance.OpenAddOneStep && IsOfUse && GlobalVars.Ads?.CanPlayVideo(VideoId) == true)
        {
            _effects.AddFlyEffect(EffectSprite.UISIngleSprite, "StarBubble", "+1StepBubble_In", star, _button.Node, callback: Appear);
        }
    }

    public void Withdraw() => ReplaceBy(_leaving);

    /// <summary>The step is the player's at once, whatever becomes of the video.</summary>
    public void OnAddStepByStar()
    {
        if (_button.Node.Active && IsOfUse && StageTry.Current!.Steps.AddStep(1, StepDelay))
        {
            ReplaceBy(_bursting);
            GlobalVars.Ads?.ShowVideo(static () => AdEvents.Send("Ads:AddOneStep"), VideoId);
        }
    }

    private void Appear()
    {
        if (IsOfUse)
        {
            // A star more lands on the offer that is there.
            string answer = _button.Node.Active ? "Knock" : "PopIn";
            _button.Node.Active = true;
            _button.Node.Get<ClipPlayer>()!.Play(answer);
        }
    }

    private void ReplaceBy(Node farewell)
    {
        if (!_button.Node.Active)
        {
            return;
        }

        _button.Node.Active = false;
        farewell.Active = true;
        foreach (Tween tween in farewell.Components.OfType<Tween>())
        {
            tween.Restart();
        }
    }
}

using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Game.IngameUi;

/// <summary>How the bar looks while an item is aimed: its button alone, and beside it a board that says what to do.</summary>
public sealed class ItemPrompt
{
    private const float TextMargin = 34;
    private const float TextMarginBesideButton = 156;

    private readonly IReadOnlyList<ItemButton> _buttons;
    private readonly Node _board;
    private readonly Label _text;
    private readonly Node _confirm;
    private readonly Tween[] _boardTweens;
    private readonly Tween[] _hollowTweens;
    private ItemButton? _aimed;

    public ItemPrompt(Node bar, IReadOnlyList<ItemButton> buttons)
    {
        _buttons = buttons;
        _board = bar.Find("ItemAlertBoard")!;
        _text = bar.Find<Label>("ItemText")!;
        _confirm = bar.Find("BtnUseItem")!;
        _boardTweens = [.. _board.Components.OfType<Tween>()];
        _hollowTweens = [.. bar.Find("ItemBoardSprite")!.Components.OfType<Tween>()];
        _boardTweens[0].Finished.Add(() => _board.Active = _aimed is not null);
        foreach (ItemButton button in buttons)
        {
            button.Move.Finished.Add(() => BringBoard(button));
        }
    }

    public bool IsMoving => _boardTweens[0].Running || _buttons.Any(button => button.Move.Running);

    /// <summary>The key of what it says.</summary>
    public string Key
    {
        get => _text.Key;
        set => _text.Key = value;
    }

    /// <summary>An item that has no target is set off by a button.</summary>
    public void Open(ItemButton aimed)
    {
        bool confirms = !ItemAim.NeedsTarget(aimed.Item);
        _aimed = aimed;
        Key = $"Use_{aimed.Item}";
        _confirm.Active = confirms;
        _text.Node.Get<Stick>()!.Right = confirms ? TextMarginBesideButton : TextMargin;
        Play(_hollowTweens, forward: true);
        aimed.StepAside();
        foreach (ItemButton other in _buttons.Where(button => button != aimed))
        {
            other.DropAway();
        }
    }

    /// <summary>There is nothing left to do but watch.</summary>
    public void HideBoard() => Play(_boardTweens, forward: false);

    public void Close()
    {
        HideBoard();
        Play(_hollowTweens, forward: false);
        foreach (ItemButton button in _buttons)
        {
            button.ComeBack(button == _aimed);
        }

        _aimed = null;
    }

    /// <summary>Puts everything in its place at once.</summary>
    public void Reset()
    {
        _aimed = null;
        _board.Active = false;
        foreach (Tween tween in _boardTweens.Concat(_hollowTweens))
        {
            tween.StopAtStart();
        }

        foreach (ItemButton button in _buttons)
        {
            button.Stand();
        }
    }

    private static void Play(Tween[] tweens, bool forward)
    {
        foreach (Tween tween in tweens)
        {
            tween.Play(forward);
        }
    }

    private void BringBoard(ItemButton arrived)
    {
        if (arrived == _aimed)
        {
            _board.Active = true;
            Play(_boardTweens, forward: true);
        }
    }
}

using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>One item below the board: how many there are, where they came from, and its way aside while one is aimed.</summary>
public sealed class ItemButton
{
    private const float Pitch = 120;
    private const float CountMargin = 16;
    private const float Drop = 150;
    private const float DropTime = 0.1f;
    private const float SlideTimePerPlace = 0.06f;

    private readonly BottomLayout _layout;
    private readonly Label _count;
    private readonly Sprite _countBoard;
    private readonly Sprite _badge;
    private readonly Node _frame;
    private readonly Node _lock;
    private readonly TweenAlpha _fade;

    public ItemButton(Node bar, int index, PurchasedItem item, BottomLayout layout)
    {
        Index = index;
        Item = item;
        _layout = layout;
        Node = bar.Find($"UseItem{index + 1}Btn")!;
        Icon = Node.Find("ItemIcon")!;
        Icon.Get<Sprite>()!.Picture = item + layout.PictureSuffix;
        Move = Node.Get<TweenPosition>()!;
        _fade = Node.Get<TweenAlpha>()!;
        _count = Node.Find<Label>($"FreeItem{index + 1}")!;
        _countBoard = Node.Find<Sprite>("CountBoard")!;
        _badge = Node.Find<Sprite>($"TypeIcon{index + 1}")!;
        _frame = Node.Find("Itemactivity")!;
        _lock = bar.Find($"Hollow{index + 1}/Lock")!;
    }

    public int Index { get; }

    public PurchasedItem Item { get; }

    public Node Node { get; }

    public Node Icon { get; }

    public TweenPosition Move { get; }

    public string Count => _count.Text;

    /// <summary>The picture that tells where the next one came from; empty for one that is owned.</summary>
    public string Badge => _badge.Node.Active ? _badge.Picture : "";

    /// <summary>Light runs around it.</summary>
    public bool Glows
    {
        get => _frame.Active && Node.Active;
        set => _frame.Active = value;
    }

    public void ShowLocked()
    {
        Node.Active = false;
        _lock.Active = true;
    }

    /// <param name="suggested">The bar's tip has pointed at it.</param>
    public void Show(UserItemType type, int count, bool suggested)
    {
        Node.Active = true;
        _lock.Active = false;
        bool owned = type == UserItemType.Normal;
        Glows = suggested || type is UserItemType.FreeBox or UserItemType.PetItem;
        _count.Text = owned && count == 0 ? "+" : $"{count}";
        _count.ApplyGradient = owned && _layout.ShadesCount;
        _countBoard.Picture = owned ? "item-unmber-bg" : "item-free-unmber-bg";
        _countBoard.Width = Math.Max(_countBoard.Height, _count.Width + CountMargin);
        _badge.Node.Active = !owned;
        _badge.Picture = type switch
        {
            UserItemType.Time => "Icon_LimitedTime",
            UserItemType.PetItem => "Icon_Companions",
            _ => Node.Scene.Services.Texts.Get("ImgFreeItem"),
        };
    }

    /// <summary>Answers an item that has landed on it.</summary>
    public void Knock() => Icon.Get<ClipPlayer>()!.Play("Knock");

    /// <summary>Goes to the left end, once the others have made room.</summary>
    internal void StepAside()
    {
        Go(Move.From with { X = _layout.AimedX ?? (Move.From.X - (Pitch * Index)) }, SlideTimePerPlace * (Index + 1), DropTime);
        _fade.PlayBackward();
    }

    internal void DropAway()
    {
        Go(Move.From - new Vector3(0, Drop, 0), DropTime, 0);
        _fade.Delay = 0;
        _fade.PlayForward();
    }

    /// <summary>The one that stepped aside goes first.</summary>
    internal void ComeBack(bool wasAimed)
    {
        Move.Delay = _fade.Delay = wasAimed ? 0 : DropTime;
        Move.PlayBackward();
        _fade.PlayBackward();
    }

    internal void Stand()
    {
        Move.StopAtStart();
        _fade.StopAtStart();
    }

    private void Go(Vector3 to, float duration, float delay)
    {
        Move.To = to;
        Move.Duration = duration;
        Move.Delay = delay;
        Move.Restart();
    }
}

using System.Numerics;
using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>
/// The bar of items below the board. A press picks one up, or offers to buy it; it is spent only when the board
/// has taken it.
/// </summary>
public sealed class UIGameBottom : UIWindow
{
    private const double AlertDelay = 0.6;

    /// <summary>From the middle of the highest board to below its frame.</summary>
    private const float FullBoard = (4.5f * BoardGeometry.BLOCKHEIGHT) + 7;

    private readonly ItemShows _shows = new();
    private ItemButton[] _buttons = [];
    private ItemPrompt _prompt = null!;
    private ItemHints _hints = null!;
    private ItemAim? _aim;
    private PurchasedItem _bought = PurchasedItem.None;
    private bool _owesTip;

    /// <summary>Keeps the bar from being cut off by the lowest screens.</summary>
    private float _leastMargin = 7;

    public enum UseItemResult
    {
        BlockMoving,
        NotEnoughMoney,
        Success,
        BuyItem,
    }

    public override BackKey BackKey => IsItemShown ? BackKey.Own : BackKey.PopUp;

    /// <summary>An item is being aimed.</summary>
    public bool IsItemShown => _aim is not null;

    /// <summary>What draws in the pieces that the colour item takes.</summary>
    public Node? ColorItemPlace => _shows.Rainbow;

    public IReadOnlyList<ItemButton> Buttons => _buttons;

    /// <summary>The key of what the bar says at the moment, or nothing.</summary>
    public string Saying => IsItemShown ? _prompt.Key : _hints.Key;

    /// <summary>The buttons move, or an item is on its way or about to be picked up.</summary>
    public bool IsBusy => _prompt.IsMoving || _aim is { IsLocked: true } || (Visible && _bought != PurchasedItem.None);

    private static HeadBar Head => HeadBar.Current;

    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.BottomLeft;

    public override void OnCreate()
    {
        var layout = BottomLayout.Of(GameEnviroment.Instance.CurSkin);
        _buttons = new ItemButton[BarItems.All.Count];
        for (int index = 0; index < _buttons.Length; index++)
        {
            _buttons[index] = new ItemButton(UIObject, index, BarItems.All[index], layout);
        }

        _prompt = new ItemPrompt(UIObject, _buttons);
        _hints = new ItemHints(this, _buttons);
        foreach (ItemButton button in _buttons)
        {
            AddButtonClick(button.Node.Name, () => ChooseUseItem(button.Item));
        }

        AddButtonClick("CancelBtn", OnUseCancel);
        AddButtonClick("BtnUseItem", OnUseItemConfirm);
        if (layout.SitsLow)
        {
            _leastMargin += GetChild("Body").Position.Y;
            GetChild("Body").Position = Vector3.Zero;
        }
    }

    public override void OnScreenChanged()
    {
        ShrinkWhenWide(0.87f);
        float margin = Math.Max(_leastMargin, BarMargin.Of(UIObject, most: 56));
        GetChild("Margin").Position = new Vector3(0, margin, 0);
        float board = (UIObject.Scene.Services.Screen.Height / 2f) + BoardGeometry.PlaceOnScreen.Y - FullBoard;
        _hints.StayBelow((board / UIObject.Scale.Y) - margin - GetChild("Body").Position.Y);
    }

    public override void OnShow()
    {
        _prompt.Reset();
        _hints.Clear();
        UpdateItemButtons();
    }

    public override void OnHide() => PutDown();

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (_bought != PurchasedItem.None && StageTry.Current is { IsMoveAble: true })
        {
            PurchasedItem item = _bought;
            _bought = PurchasedItem.None;
            PickUp(item);
        }

        if (_owesTip && StageTry.Current is { IsMoveAble: true, Game.IsTurnOver: true } stage)
        {
            _owesTip = false;
            _hints.ShowTip(stage.Game.Area.Stage.CollectColors);
        }
    }

    /// <summary>Only the item is put back, also before the board with the button for that has come.</summary>
    public override void OnBackKey() => HideUseItemState();

    /// <summary>A try has been set up.</summary>
    public void Reset()
    {
        _bought = PurchasedItem.None;
        _owesTip = false;
        _hints.Reset();
        _shows.Clear();
    }

    public void UpdateItemButtons()
    {
        foreach (ItemButton button in _buttons)
        {
            if (BarItems.IsOpen(button.Item) && GameUserItemManager.Instance.GetItem(button.Item) is { } entry)
            {
                button.Show(entry.Type, GameUserItemManager.Instance.GetItemCountByItemType(entry.Item, entry.Type), button == _hints.Suggested);
            }
            else
            {
                button.ShowLocked();
            }
        }

        GetChild("ItemBoardSprite").Active = _buttons.Any(button => button.Node.Active);
    }

    public UseItemResult CheckUseItemState(PurchasedItem item) =>
        StageTry.Current is not { IsMoveAble: true, Game.Flow: TGameFlow.EGameState_Playing } ? UseItemResult.BlockMoving
        : CountOf(item) > 0 ? UseItemResult.Success
        : UseItemResult.BuyItem;

    /// <summary>The button of an item was pressed.</summary>
    public void ChooseUseItem(PurchasedItem item)
    {
        if (!Head.IsSliding)
        {
            PickUp(item);
        }
    }

    /// <summary>What was bought for want of one is picked up as soon as the board is free again.</summary>
    public void OnItemBought(PurchasedItem item)
    {
        UpdateItemButtons();
        _bought = BarItems.All.Contains(item) ? item : PurchasedItem.None;
    }

    /// <summary>A cell was tapped that the item in use can be aimed at.</summary>
    public void SelectTarget(Position pos)
    {
        if (AimInStock() is { } aim)
        {
            aim.SelectTarget(pos);
            if (_aim is { NeedsSecondTarget: true })
            {
                _prompt.Key = $"Use_{aim.Item}Step2";
            }

            if (aim.IsLocked)
            {
                _prompt.HideBoard();
            }
        }
    }

    public void OnUseItemConfirm() => AimInStock()?.UseNotTargetItem();

    public void OnUseCancel() => HideUseItemState();

    /// <summary>Puts the item back; false when none was aimed, or it is on its way already.</summary>
    public bool HideUseItemState()
    {
        if (_aim is not { IsLocked: false })
        {
            return false;
        }

        PutDown();
        _prompt.Close();
        GameLogic.Singleton.ShowUI();
        return true;
    }

    public Node? GetItemTransByItem(PurchasedItem item) => ButtonOf(item)?.Icon;

    /// <summary>An item that the board gave has landed on its button.</summary>
    public void OnItemArrived(PurchasedItem item)
    {
        UpdateItemButtons();
        ButtonOf(item)?.Knock();
        if (StageTry.Current is { IsStageFinish: false, FreeItems.IsFreeItemUsed: false } && !IsItemShown)
        {
            _hints.UpdateFreeItemHint();
        }
    }

    /// <summary>The steps are running out. The swap that took this one may still win, so the bar speaks when the board rests.</summary>
    public void ShowTip() => _owesTip = true;

    /// <summary>No item is of use now.</summary>
    public void OnGoalsMet() => _hints.Hide();

    /// <summary>Play has begun.</summary>
    public void AlertTimeOutItem() => StageTry.Current?.After(AlertDelay, _hints.AlertTimeOutItem);

    private static int CountOf(PurchasedItem item) => GameUserItemManager.Instance.GetItemCount(item);

    private static void OfferToBuy(PurchasedItem item)
    {
        GameLogic.Singleton.HideUI(hideHead: true);
        UIGetItem.PopUp(item);
    }

    private ItemButton? ButtonOf(PurchasedItem item) => Array.Find(_buttons, button => button.Item == item);

    private void PickUp(PurchasedItem item)
    {
        switch (IsItemShown ? UseItemResult.BlockMoving : CheckUseItemState(item))
        {
            case UseItemResult.Success:
                ChangeToUseItemState(StageTry.Current!, item);
                break;
            case UseItemResult.BuyItem:
                OfferToBuy(item);
                break;
        }
    }

    private void ChangeToUseItemState(StageTry stage, PurchasedItem item)
    {
        GlobalVars.UsingItem = item;
        _aim = new ItemAim(stage, item, _shows, used => OnAimEnded(stage, item, used));
        _hints.Hide();
        _prompt.Open(ButtonOf(item)!);
        Windows.Get<UIGameBackground>().ShowDark();
        Head.HideWindow(false);
        HudManager.Instance.HideAllItem(false);
    }

    /// <summary>The item in the hand, if it may act now. One whose time has run out meanwhile is put back.</summary>
    private ItemAim? AimInStock()
    {
        if (_aim is not null && CountOf(_aim.Item) == 0 && HideUseItemState())
        {
            UpdateItemButtons();
        }

        return _aim is { IsLocked: false } ? _aim : null;
    }

    private void OnAimEnded(StageTry stage, PurchasedItem item, bool used)
    {
        if (used)
        {
            stage.FreeItems.Spend(item);
            UpdateItemButtons();
        }

        HideUseItemState();
    }

    private void PutDown()
    {
        if (_aim is not null)
        {
            _aim.LetGo();
            _aim = null;
            GlobalVars.UsingItem = PurchasedItem.None;
            Windows.Get<UIGameBackground>().ShowLight();
        }
    }
}

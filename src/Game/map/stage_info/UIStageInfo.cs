/*
 * Prepares a chosen stage for play and starts it. PopUp opens the window only if StageEntry could
 * load the stage; OnShow then loads its data, draws the goals and booster slots, and brings up the
 * windows that StageInfoStrip picks. OnUpdate redraws the slots when the boosters change. A
 * successful Play sets _hasClickPlay, which blocks the buttons until the next OnShow, and OnHide
 * takes the companion windows down again.
 */
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Modes;
using Game.Play;
using Game.Shop;
using Game.Social;

namespace Game.Map;

/// <summary>Stands between a tap on a stage and the stage: its goals, its stars, and the boosters to take along.</summary>
public sealed class UIStageInfo : UIWindow
{
    private StageInfoBoard StageBoard => field ??= GetChildComponent<StageInfoBoard>();

    private BoosterSlot[] _slots = [];
    private BoosterOffer _offer = null!;
    private UIWindow? _popBottom;
    private UIWindow? _popTipWindow;
    private bool _hasClickPlay;

    /// <summary>What the slots were last drawn for.</summary>
    private (bool FreeRainbow, int Owned) _shown;

    public bool IsRevealing => Visible && StageBoard.IsRevealing;

    /// <summary>
    /// A strip that is missing or hidden doesn't hold this up; only one that is visible and still
    /// moving does.
    /// </summary>
    public override bool IsStill => base.IsStill && !_hasClickPlay && !IsRevealing && _popBottom is not { Visible: true, IsStill: false };

    /// <summary>
    /// Compared with _shown on each update. Holdings of 2, 0 and 1 sum to 3, so the delivery of one
    /// more makes 4 and triggers a redraw.
    /// </summary>
    private static (bool FreeRainbow, int Owned) Boosters => (BoosterChoice.IsRainbowFree, Enumerable.Range(0, BoosterChoice.Items.Count).Sum(BoosterChoice.Owned));

    /// <summary>Opens it for the chosen stage, or says why that can't be played.</summary>
    public static void PopUp()
    {
        if (StageEntry.LoadChosen())
        {
            Windows.Open<UIStageInfo>();
        }
    }

    public override void OnCreate()
    {
        _offer = new BoosterOffer(this);
        // The nodes are numbered from 1 and the slots from 0: Item1 is slot 0, and that index also
        // goes into BoosterChoice.
        _slots = [.. Enumerable.Range(1, BoosterChoice.Items.Count).Select(number => GetChildComponent<BoosterSlot>($"Item{number}"))];
        foreach ((int i, BoosterSlot slot) in _slots.Index())
        {
            slot.Button.OnClick = () => OnUseItem(i);
        }

        AddButtonClick("PlayBtn", OnPlayClicked);
        AddButtonClick("CloseBtn", OnCloseClicked);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        // Nothing else clears the flag, so without this a window shown again after Play would
        // ignore its buttons.
        _hasClickPlay = false;
        GlobalVars.Ads?.HideBanner();
        if (LocalUser.Current.StageAvailableCount == 2)
        {
            GlobalVars.InvokeStarterStep(StarterStep.Stage2Clicked);
        }

        // Has to come before the preview, which is built from this data.
        GlobalVars.CurStageData = StageLoader.LoadChosen();
        StageName.WriteTo(GetChildComponent<Label>("StageLabel"));
        StageBoard.Show(StagePreview.Of(GlobalVars.CurStageData));
        _offer.RefreshGiftAD();
        RefrushItems();

        // Kept in fields so that OnHide closes the very windows opened here, even if
        // StageInfoStrip would choose others by then.
        _popBottom = StageInfoStrip.Bottom;
        _popTipWindow = StageInfoStrip.Tip;
        _popBottom?.ShowWindow();
        _popTipWindow?.ShowWindow();
    }

    public override void OnShowEffectPlayOver(string effectName)
    {
        // Only the end of the board's own effect starts the reveal; those of other nodes are
        // passed over.
        if (effectName == StageBoard.Node.Name)
        {
            StageBoard.Reveal();
        }
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        _offer.Update();
        if (!_hasClickPlay && _shown != Boosters)
        {
            RefrushItems();
        }
    }

    public override void OnHide()
    {
        StageBoard.Stop();
        _popBottom?.HideWindow(true);
        _popTipWindow?.HideWindow(true);
        UIMask.Lift();
    }

    /// <summary>After a result there is nothing to come back to but the map.</summary>
    public override void OnCloseWindow()
    {
        // Outside GameState, or with the riddle window in view, closing the window is enough and
        // no map has to be loaded.
        if (Windows.State is not GameState || Windows.IsVisible<UIRiddle>())
        {
            return;
        }

        if (FestivalManager.Instance is { isFestivalMode: true } festival)
        {
            festival.ShowFestivalMap();
        }
        else
        {
            GlobalVars.GotoMap();
        }
    }

    /// <summary>Lets one strip give way to another.</summary>
    public void ChangeBottom(UIWindow window)
    {
        UIWindow? old = _popBottom;
        // Set before the old strip has gone, because the callback checks it. If A is asked for and
        // then B while the old strip is leaving, A's callback finds B here and A stays hidden. The
        // check of Visible likewise keeps a strip from appearing after this window has closed.
        _popBottom = window;
        if (old is { Visible: true })
        {
            old.HideWindow(() => window.Visible = Visible && _popBottom == window);
        }
        else
        {
            window.ShowWindow();
        }
    }

    /// <summary>New scores of friends have come.</summary>
    public void RefreshFriendsRank()
    {
        if (CloudStore.IsLoggedIn && _popBottom is UIRankBottom { Visible: true })
        {
            // Fills the ranks anew by calling OnShow directly, without hiding the strip first.
            _popBottom.OnShow();
        }
    }

    /// <summary>The gift box has given its reward, and the window comes back into sight.</summary>
    public void ShowEffect()
    {
        RefrushItems();
        DoShowWindow();
    }

    public void HideEffect() => HideWindowWithoutInvoke();

    public void OnPlayClicked()
    {
        // The flag is tested first, so a second tap can't begin the stage twice. When Begin
        // returns false nothing has been locked, and the player can try again.
        if (_hasClickPlay || !StageEntry.Begin())
        {
            return;
        }

        _hasClickPlay = true;
        EnableColliders(false);
        UIMask.Lift();
        if (LocalUser.Current.StageAvailableCount >= TimeStageManager.FirstStage)
        {
            Analytics.DesignEvent("TimeStage:PlayStage");
            if (TimeStageManager.Instance is { Active: true })
            {
                Analytics.DesignEvent("TimeStage:PlayStage2");
            }
        }
    }

    private void OnCloseClicked()
    {
        if (!_hasClickPlay)
        {
            // Boosters picked for this stage are dropped when the player backs out, so the choice
            // doesn't carry over to another stage.
            BoosterChoice.Clear();
            Close();
        }
    }

    private void OnUseItem(int slot)
    {
        if (!_hasClickPlay)
        {
            _slots[slot].Knock();
            // False means that the booster couldn't be toggled, and UIGetItem opens for it
            // instead. The slots are redrawn in both cases.
            if (!BoosterChoice.Toggle(slot))
            {
                UIGetItem.PopUp(BoosterChoice.Items[slot]);
            }

            RefrushItems();
        }
    }

    /// <summary>Also while they are looked at: a free one may run out, and a purchase may be delivered late.</summary>
    private void RefrushItems()
    {
        _shown = Boosters;
        foreach ((int i, BoosterSlot slot) in _slots.Index())
        {
            slot.Show(BoosterChoice.Items[i], BoosterChoice.StateOf(i), BoosterChoice.Owned(i), BoosterChoice.OpensAt(i));
        }

        GetChild("Choice").Active = !BoosterChoice.IsAllLocked;
    }
}

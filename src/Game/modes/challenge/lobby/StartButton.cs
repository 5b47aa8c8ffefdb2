/*
 * Leads from a press on the start button to a paid run. A press may first ask for a name; then the
 * run must be admitted before a ticket is tried, then the panel with video or coins, and last
 * coins alone. IsPaid is shared by these paths: it is set as soon as the fee is settled, and
 * MayStart then blocks a second payment. Reset clears it for a new visit to the lobby.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Cloud;
using Game.Config;
using Game.Shop;
using Game.Social;

namespace Game.Modes;

/// <summary>The lobby's button that takes the <see cref="EntryFee"/> and begins a run.</summary>
internal sealed class StartButton
{
    private const float FlightSeconds = 0.7f;
    private const int RunsWithoutName = 2;

    private readonly UIChallengeList _lobby;
    private readonly Node _button;
    private readonly EffectScope _effects = new();

    public StartButton(UIChallengeList lobby)
    {
        _lobby = lobby;
        _button = lobby.AddButtonClick("ChallengeBtn", OnClick).Node;
        Panel = new StartPanel(lobby, StartWithCoin, StartWithVideo);
    }

    public StartPanel Panel { get; }

    /// <summary>The fee is paid and the run about to begin.</summary>
    public bool IsPaid { get; private set; }

    /// <summary>
    /// Tested again at each later step, since the name window or the panel may stay open past the
    /// end of the day.
    /// </summary>
    private bool MayStart => !IsPaid && _lobby.IsOpenToday;

    public void Reset()
    {
        IsPaid = false;
        _effects.Clear();
        Panel.CloseAtOnce();
        Refresh();
    }

    public void Refresh()
    {
        _lobby.GetChildComponent<Label>("ChanceTxt").Write($"{ChallengeManager.Tickets}");
        // IsPaid keeps the button looking free after payment, whatever EntryFee then says about
        // the next run.
        bool isFree = IsPaid || EntryFee.IsFree;
        _button.Get<Sprite>()!.Picture = isFree ? "btn-wt-challenge" : "btn-tw-challenge-noflash";
        _button.Find("Free")!.Active = isFree;
        _button.Find("NeedGold")!.Active = !isFree;
        _button.Find<Label>("Price")!.Write($"{EntryFee.Price}");
    }

    private void OnClick()
    {
        LocalUser.Current.LastClickChallengeStartDay = GlobalVars.TimeNow.DayOfYear;
        GlobalVars.InvokeStarterStep(StarterStep.ClickStartBtn);
        if (MayStart && GlobalVars.JoinChallengeTimes >= RunsWithoutName && CloudGameUser.Current.UserType == KiiUserType.NewAnonymousUser)
        {
            UIChangeName.ShowChangeNameUI(Localization.Get("UIChallengeChangeName"), TryToStartChallenge);
        }
        else
        {
            TryToStartChallenge();
        }
    }

    private void TryToStartChallenge()
    {
        // Admission comes before the fee, so a refused run costs nothing.
        if (!MayStart || !RunStart.Admit())
        {
            return;
        }

        if (EntryFee.PayTicket())
        {
            FlyTicket();
        }
        else if (EntryVideo.CanPlay)
        {
            Panel.Open();
        }
        else
        {
            StartWithCoin();
        }
    }

    private void FlyTicket()
    {
        // Set before the flight, so that a press during those 0.7 seconds can't spend another
        // ticket.
        IsPaid = true;
        Refresh();
        GlobalVars.Sounds?.PlaySound("ChallengeTicket");
        _effects.AddFlyEffect(EffectSprite.UISingleSpriteOnUI, "Item_Challenge", "UseChallengeChance", _lobby.GetChild("Chance"), _lobby.GetChild("Heart1"), FlightSeconds);
        Timer.AddDelayFunc(FlightSeconds, StartWithTicket);
    }

    private void StartWithTicket()
    {
        if (_lobby.IsOpenToday)
        {
            RunStart.StartChallenge();
            return;
        }

        // Midnight has come during the flight.
        EntryFee.ReturnTicket();
        IsPaid = false;
    }

    private void StartWithCoin()
    {
        if (!MayStart)
        {
            return;
        }

        // Too few coins leads to the store and leaves IsPaid false, so the player can try again.
        if (!EntryFee.PayCoins())
        {
            UIStore.OfferCoins(ChallengeManager.Reason);
            return;
        }

        IsPaid = true;
        GlobalVars.Sounds?.PlaySound("Purchase");
        RunStart.StartChallenge();
    }

    private void StartWithVideo()
    {
        // No coins or ticket are taken here, as the panel calls this only after EntryVideo.Play
        // has reported back.
        if (MayStart)
        {
            IsPaid = true;
            RunStart.StartChallenge();
            EntryVideo.Book();
        }
    }
}

using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Shop;
using Game.Social;

namespace Game.Modes;

/// <summary>How an earlier day of the challenge has ended, and the reward for that rank.</summary>
public sealed class UIChallengeReward : UIWindow
{
    private const double SecondsBeforeClosing = 2;

    private Button ConfirmBtn => field ??= GetChildComponent<Button>();

    private GoodsSlot[] _goods = [];
    private OwedReward? _reward;
    private Step _step;

    private enum Step
    {
        Closed,
        Sending,
        Loading,
        Ready,
        Claiming,
        Over,
    }

    /// <summary>A claim that fails puts the result back, and a run that had begun meanwhile wouldn't count.</summary>
    public override BackKey BackKey => _step == Step.Claiming ? BackKey.Dead : BackKey.Own;

    private static RankManager Ranks => RankManager.Singleton!;

    /// <summary>How many of a thousand players of the room.</summary>
    public static int ShareBeaten(int rank, int players) =>
        rank < 1 || players < 1 ? 0 : Math.Max(0, (int)Math.Round(1000 * (1 - (rank / (double)players))) - 1);

    public override void OnCreate()
    {
        ConfirmBtn.OnClick = Claim;
        _goods = [GetChildComponent<GoodsSlot>("GoldImg"), GetChildComponent<GoodsSlot>("PetPointImg")];
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        if (_step == Step.Closed)
        {
            Load();
        }
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (_step == Step.Loading && Ranks.CurLoadingState == RankManager.LoadingState.Failed && Windows.Front == this)
        {
            Close();
            UIMessageBox.Tell("ChallengeNetError");
        }
    }

    public override void OnHide()
    {
        if (!IsHeld)
        {
            Forget();
        }
    }

    public override void OnCloseWindow() => Forget();

    /// <summary>What the window says of a result, but for the list.</summary>
    internal static void Write(Node window, int rank, int players, int gold, int reputation)
    {
        (int percent, int tenth) = Math.DivRem(ShareBeaten(rank, players), 10);
        window.Find<Label>("WorldProgress")!.SetKey("UIChallengeWorldProgress", Localization.Get("ShareBeaten", percent, tenth));
        window.Find<Label>("PlayerCount")!.Write($"{players}");
        window.Find<GoodsSlot>("GoldImg")!.Show(RewardValue.Coins(gold));
        window.Find<GoodsSlot>("PetPointImg")!.Show(RewardValue.PetPoints(reputation));
        window.Find("ReputationImg")!.Find<Label>("ItemNum")!.Text = window.Find<GoodsSlot>("PetPointImg")!.Amount!.Text;
    }

    private void Forget()
    {
        _step = Step.Closed;
        Timer.DropDelayFuncs(this);
    }

    private void Load()
    {
        GoTo(Step.Sending);
        ShowResult(false);
        if (CloudLoginManager.IsLoggingIn)
        {
            // Midnight has come on the way here, and until the day's login ends there is no account to ask.
            Timer.AddDelayFunc(static () => !CloudLoginManager.IsLoggingIn, Load, this);
            return;
        }

        if (!CloudStore.IsLoggedIn)
        {
            GoTo(Step.Loading);
            Ranks.OnError();
            return;
        }

        GetChildComponent<Label>("TimeTxt").SetKey("UIChallengeDay", PlayerText.Plain(CloudGameUser.Current.ChallengeDay.Replace('_', '.')));
        if (ChallengeManager.ResultDay is null)
        {
            OwedReward.Drop();
            End();
            return;
        }

        // A better run of that day may not have arrived, and once this one is paid it is too late for it.
        UnsentRun.SendAgain();
        Timer.AddDelayFunc(static () => !RankManager.IsCommitingChallengeResult, LoadRank, this);
    }

    private void LoadRank()
    {
        GoTo(Step.Loading);
        Ranks.InitChallengeData(OnLoadRankFinished);
    }

    private void OnLoadRankFinished()
    {
        if (_step != Step.Loading)
        {
            return;
        }

        _reward = OwedReward.ForResult(Ranks.CurrChallengeUserCount);
        ShowResult(true);
        Write(UIObject, Ranks.MyRank, Ranks.CurrChallengeUserCount, _reward.Gold, _reward.Reputation);
        RankTable table = GetChildComponent<RankTable>("ClipPanel");
        RoomRanks.DisplayList(table);
        table.Rewind();
        GoTo(Step.Ready);
    }

    private void Claim()
    {
        if (!ChallengeManager.CanGetChallengeReward)
        {
            Close();
            return;
        }

        GoTo(Step.Claiming);
        _reward!.Claim(OnGetRewardSuccess, () => GoTo(_step == Step.Claiming ? Step.Ready : _step));
    }

    private void OnGetRewardSuccess()
    {
        if (_step == Step.Claiming)
        {
            GlobalVars.Sounds?.PlaySound("RewardUnlock");
            GetChildComponent<ParticleEffect>("Confetti").Play();
            RewardShow.Fly(_goods, next: null, this);
            End();
        }
        else
        {
            // It was closed before the answer, and may have been opened again.
            Close();
        }
    }

    private void End()
    {
        GoTo(Step.Over);
        Timer.AddDelayFunc(SecondsBeforeClosing, Close, this);
    }

    private void ShowResult(bool isThere)
    {
        GetChild("Result").Active = isThere;
        GetChild("Loading").Active = !isThere;
    }

    private void GoTo(Step step)
    {
        _step = step;
        ConfirmBtn.SetUsable(step == Step.Ready);
    }
}

using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Modes;
using Game.Rewards;
using Game.Shop;

namespace Tools.Years;

/// <summary>The deeds that take more than one call: a way through a mode, as its windows lead the player.</summary>
internal static class Outings
{
    /// <summary>For answers, when each gets lost that can.</summary>
    public const int LongestWait = CloudTransport.TimeOutTicks * (MostLostAnswers + 1);

    private const int MostLostAnswers = 5;

    private static readonly Dictionary<int, LevelRewards> Boards = LevelRewards.LoadLevelReward();

    extension(Year one)
    {
        /// <summary>Plays a stage of the map, the newest unless one is named.</summary>
        public void Play(bool wins, int? stage = null)
        {
            if (HeartManager.CanUseHeart() || HeartManager.IsFreeHeart())
            {
                one.Life.Play(wins, one.DrawStars(), stage, eaten: one.Chance.Next(10, 60));
                one.WalkOn();
            }
        }

        public void PlayRiddle()
        {
            Riddle riddle = one.ChooseRiddle();
            if (riddle.State != RiddleManager.LevelState.NOT_ARRIVED && HeartManager.CanUseHeart())
            {
                RiddleManager.Instance!.EnterSubLevel(Math.Min(riddle.Passed + 1, RiddleManager.LEVEL_NUM));
                one.Life.Play(wins: one.Chance.Next(3) > 0, one.DrawStars(), flow: TAppFlow.GameMode_Riddle);
            }
        }

        public void OpenRiddle()
        {
            if (one.ChooseRiddle().State == RiddleManager.LevelState.OPENING && one.Chance.Next(4) == 0)
            {
                RiddleManager.Instance!.ImmediateGetReward();
            }

            if (!RiddleManager.Instance!.GetReward())
            {
                RiddleManager.Instance.OpenCurrentBox();
            }
        }

        public void PlayFestival()
        {
            if (FestivalManager.Instance is not { CurrentActivity: { IsActive: true } festival } manager)
            {
                return;
            }

            manager.isFestivalMode = true;
            festival.energy.RefreshEnergy();
            festival.FinishIfOver();
            if (festival.IsSendRewards())
            {
                festival.SendReward();
            }
            else if (festival.GetActivityEnergy() == 0 && festival.MayWatchVideo)
            {
                one.Watch(festival.TakeVideoEnergy);
            }

            (festival as ChristmasActivity)?.SendBoxReward();

            // What the last stage brings is taken the next time, if there is one.
            for (int left = one.Chance.Next(8); left > 0 && festival.GetActivityEnergy() > 0 && !festival.IsSendRewards(); left--)
            {
                festival.currentStageId = Math.Min(festival.FinishedStageId + 1, festival.StageCount);
                one.Life.Play(wins: one.Chance.Next(5) > 0, one.DrawStars(), CapsConfig.TotalStageCount);
            }

            manager.isFestivalMode = false;
        }

        public void PlayChallenge()
        {
            if (!CloudStore.IsLoggedIn || !ChallengeManager.HasOpenChallenge || !one.EnterLobby() || ChallengeRun.IsClockSetBack || !EntryFee.PayTicket())
            {
                return;
            }

            ChallengeRun.Begin();
            GlobalVars.CurAppFlow = TAppFlow.GameMode_Challenge;
            bool won = true;
            while (won && ChallengeManager.CurrChallengeProgress < ChallengeManager.Stages)
            {
                won = one.Chance.Next(4) > 0;
                ChallengeRun.Score(one.Chance.Next(3000, 30000));
                ChallengeRun.Book(won);
                one.Life.Pass(ticks: 2);
            }

            RankManager.Singleton!.QuitChallenge(submitData: true);
            ChallengeRun.Forget();
            GlobalVars.CurAppFlow = TAppFlow.Map;
        }

        /// <summary>The way there is closed by a reward that waits, and sends a result that the player has given up waiting for.</summary>
        private bool EnterLobby()
        {
            if (!ChallengeManager.CanGetChallengeReward)
            {
                one.Life.PassUntil(static () => CloudTransport.Instance!.Pending == 0);
                RankManager.IsCommitingChallengeResult = false;
                UnsentRun.SendAgain();
                one.Life.PassUntil(static () => CloudTransport.Instance!.Pending == 0);
            }

            if (ChallengeManager.CanGetChallengeReward || ChallengeManager.TimeLeftToday < TimeSpan.FromMinutes(1))
            {
                return false;
            }

            RankManager ranks = RankManager.Singleton!;
            if (CloudGameUser.Current.ChallengeRoomId == 0)
            {
                CloudStore.Instance!.AutoJoinRoom(() => ranks.InitChallengeData(null), null);
            }
            else
            {
                ranks.InitChallengeData(null);
            }

            one.Life.PassUntil(static () => CloudTransport.Instance!.Pending == 0);
            return ranks.CurLoadingState == RankManager.LoadingState.Succeed;
        }

        /// <summary>Its window can't be left before the answer has come.</summary>
        public void ClaimChallenge()
        {
            if (ChallengeManager.CanGetChallengeReward)
            {
                one.NoteClaim();
                RankManager ranks = RankManager.Singleton!;
                bool isAnswered = false;
                ranks.InitChallengeData(() => OwedReward.ForResult(ranks.CurrChallengeUserCount).Claim(() => isAnswered = true, () => isAnswered = true));
                one.Life.PassUntil(() => isAnswered || ranks.CurLoadingState == RankManager.LoadingState.Failed, LongestWait);
            }
        }

        /// <summary>Some of the next requests get lost, or their answers do, or come late.</summary>
        public void LoseAnswers()
        {
            for (int left = one.Chance.Next(1, MostLostAnswers + 1); left > 0; left--)
            {
                CloudOrders.Order(one.Pick(Enum.GetValues<CloudAnswer>()));
            }
        }

        /// <summary>By stars, by a key or coins, or by videos.</summary>
        public void OpenGate()
        {
            if (CapsConfig.Blockers.Select(static data => new Gate(data)).FirstOrDefault(static gate => gate.IsInTheWay) is { } gate
                && (Gate.Stars >= gate.Data.UnLockStar || Gate.Pay() || ++gate.Videos.Value >= gate.Data.UnLockUser))
            {
                Journey.PassGate();
                one.WalkOn();
            }
        }

        /// <summary>The head walks to the newest stage, past what stands beside the road.</summary>
        private void WalkOn()
        {
            if (Journey.IsWalkDue)
            {
                Journey.Arrive();
                TimeStageManager.Instance!.Finished(Journey.Newest);

                // The books see what is owed before the event can end.
                one.Life.Pass(ticks: 1);
                TimeStageManager.Instance.StartTimeStage();
                if (Boards.TryGetValue(Journey.Newest, out LevelRewards? board))
                {
                    RewardBoard.Reach(board);
                }
            }

            Journey.IsStoryDue = false;
        }

        /// <summary>One that has arrived and still holds something, if there is any.</summary>
        private Riddle ChooseRiddle()
        {
            RiddleManager riddles = RiddleManager.Instance!;
            Riddle[] open = [.. riddles.Riddles.Where(static riddle => riddle.State is not (RiddleManager.LevelState.NOT_ARRIVED or RiddleManager.LevelState.EMPTY))];
            riddles.CurStageNum = open is [] ? 1 : one.Pick(open).Number;
            return riddles.Current;
        }
    }

    /// <summary>The boards on the map ask what is open whenever it is shown.</summary>
    public static void LookAtBoards()
    {
        FestivalManager.Instance!.halloweenActivity!.RefreshActive();
        FestivalManager.Instance.christmasActivity!.RefreshActive();
        PiggyManager.Instance!.IsCanOpenPiggy();
        WinningStreak.Instance!.CheckActive();
        CollectionManager.Instance!.CheckActive();
        ChasingManager.Instance!.CheckActive();
        ChasingManager.Instance.RefreshChasingData();
        ChasingManager.Instance.PopWhatWasMissed();
        while (LeftOvers.Next is not null)
        {
            LeftOvers.Take();
        }
    }
}

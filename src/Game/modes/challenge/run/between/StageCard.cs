using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.BoardView;

namespace Game.Modes;

/// <summary>The board before the road: rank, score and coins of a run. After a win it shows one thing after the other, by its own clock.</summary>
public sealed class StageCard : Component
{
    private const double Opening = 0.5;
    private const double RollTime = 0.7;
    private const double PirateBows = 0.4;
    private const float CoinFlight = 1;
    private const float RollPace = 0.1f;

    /// <summary>The lines below rank and score, of which one is seen at a time.</summary>
    private static readonly string[] Notices = ["GoldLevelReward", "LeftProgressInfo", "RewardTrans", "NoRewardTrans", "DayOver"];

    [NotCopied]
    private readonly DelayedActions _steps = new();

    [NotCopied]
    private readonly EffectScope _effects = new();

    [NotCopied]
    private RunResult _result = new(1, IsWon: false);

    private int _time;

    public override TickPhase Phase => TickPhase.Behaviour;

    public bool IsPlaying => !_steps.IsEmpty;

    /// <summary>The name of the notice that is shown.</summary>
    public string Saying => Notices.FirstOrDefault(name => Child(name).Active) ?? "none";

    /// <summary>The runners take the foot of the screen.</summary>
    public void MakeRoom(bool forRunners)
    {
        float scale = forRunners ? 0.84f : 1;
        Child("Lower").Position = new Vector3(0, forRunners ? -162 : -312, 0);
        Child("Lower").Scale = new Vector3(scale, scale, 1);
    }

    public void Play(RunResult result, ChallengeRoad road)
    {
        _result = result;
        _steps.Clear();
        _effects.Clear();
        foreach (string name in Notices.Concat(["RankChangeInfo", "ConfirmBtn", "WhatBtn1", "PetTrans", "LabelVipScore", "Cheers"]))
        {
            Child(name).Active = false;
        }

        string title = !result.IsWon ? "UIChallengeLevelFailInfo" : result.GoesOn ? "UIChallengeLevelPassInfo" : "UIChallengeLevelFinishedInfo";
        Text("Title").SetKey(title, result.Stage);
        Text("BtTxt").Key = result.IsWon ? "UIChallengeContinueBtn" : "QuitBtn";
        Text("PetEffect").Text = $"+{result.BonusPercent}%";
        Text("CurPosLabel").Text = $"{result.LiveRank}";
        ShowLoading(false);
        Number("CurrGoldNum").Jump(result.Coins - result.Gold);
        Number("TotalScore").Jump(result.ScoreBefore);
        After(Opening, () => Roll("TotalScore", result.ScoreBefore, result.Score));
        if (result.IsWon)
        {
            double scored = Opening + RollTime + (result.BonusPercent > 0 ? AddBonus(Opening + RollTime) : 0);
            After(scored, () => GetGoldReward(road));
        }
    }

    /// <summary>A wheel turns in the rank's place.</summary>
    public void ShowLoading(bool bShow)
    {
        Child("Loading").Active = bShow;
        Child("CurPosLabel").Active = !bShow;
    }

    public void ShowButton() => PopIn("ConfirmBtn");

    public void ShowDayOver() => Say("DayOver");

    public void ShowVipScoreEffect() => _effects.AddTweenerAnim("ChallengeVipScore", Child("LabelVipScore"), () => Child("LabelVipScore").Active = false);

    public void ShowRank(int rank, int gained)
    {
        Text("CurPosLabel").Text = $"{rank}";
        Node.Find<ClipPlayer>("Rank")!.Play("Knock");
        if (gained > 0)
        {
            ShowRankChangeInfo(rank, gained);
        }
    }

    public void ShowEndChallengeRewardInfo(RunOutlook outlook)
    {
        Text("RewardInfo").SetKey("UIChallengeRankRewardInfo", outlook.Rank);
        Text("HighScore").SetKey("ChallengeHighScore", outlook.HighScore);
        Number("RankGold").SetNumberRapid(outlook.Gold);
        Number("RankReputation").SetNumberRapid(outlook.Reputation);
        Number("RankPetPoint").SetNumberRapid(outlook.Reputation);
        Say(outlook.Rank > 0 ? "RewardTrans" : "NoRewardTrans");
    }

    protected override void OnCreate()
    {
        Node.Find<Countdown>("TimeTxt")!.LastMinuteBeat = () => Node.Find<ClipPlayer>("Clockwork")!.Play("Knock");
        Node.Find<Button>("WhatBtn1")!.OnClick = () => PopIn("PetTrans");
        Node.Find<Button>("PetTrans")!.OnClick = () => Child("PetTrans").Active = false;
    }

    protected override void OnTick() => _steps.Run(_time++);

    protected override void OnDestroy() => _effects.Clear();

    private void ShowRankChangeInfo(int rank, int gained)
    {
        Scene.Services.Sounds?.PlaySound("RankGained");
        if (_result.GoesOn)
        {
            Text("RankChangeInfo").SetKey("UIChallengeRankChange", gained, rank);
            PopIn("RankChangeInfo");
        }
    }

    /// <returns>The seconds until the total has it.</returns>
    private double AddBonus(double start)
    {
        const double Added = PirateBows + RollTime;
        After(start, () => PopIn("PetTrans"));
        After(start + PirateBows, () => Roll("TotalScore", _result.Score, _result.Score + _result.Bonus));
        After(start + Added + Opening, Node.Find<TweenScale>("PetTrans")!.PlayBackward);
        After(start + Added + (2 * Opening), () =>
        {
            Child("PetTrans").Active = false;
            Child("WhatBtn1").Active = true;
        });
        return Added;
    }

    private void GetGoldReward(ChallengeRoad road)
    {
        if (_result.Gold == 0)
        {
            PlantFlag(road);
            return;
        }

        Sprite coins = road.TakeGold(_result.Stage - 1);
        _effects.AddFlyEffect(new AnimParameter
        {
            spriteAtlast = EffectSprite.UIBoardSpriteOnUI,
            effectName = NamedMotions.DefaultCurve,
            imgName = "IconCoin",
            size = new Vector2(coins.Width * coins.Node.WorldScale.X),
            posFrom = coins.Node,
            posTo = Child("CurrentGold"),
            duration = CoinFlight,
        });
        After(CoinFlight, () =>
        {
            Roll("CurrGoldNum", _result.Coins - _result.Gold, _result.Coins);
            Node.Find<ClipPlayer>("CurrentGold")!.Play("Knock");
            Scene.Services.Sounds?.PlaySound("Purchase");
            Number("GoldLevelRewardNum").SetNumberRapid(_result.Gold);
            SayBetweenStages("GoldLevelReward");
            PlantFlag(road);
        });
    }

    private void PlantFlag(ChallengeRoad road)
    {
        Child("Cheers").Active = !_result.GoesOn;
        After(road.DisplayFlagAndRoad(_result.Stage - 1), RoadAnimEnd);
    }

    private void RoadAnimEnd()
    {
        Text("LeftProgressInfo").SetKey("ChallengeLeftProgress", ChallengeManager.Stages - _result.Stage);
        SayBetweenStages("LeftProgressInfo");
    }

    private void SayBetweenStages(string notice)
    {
        if (_result.GoesOn && Saying == "none")
        {
            Say(notice);
        }
    }

    private void Say(string notice)
    {
        Array.ForEach(Notices, name => Child(name).Active = false);
        PopIn(notice);
    }

    private void PopIn(string name)
    {
        if (!Child(name).Active)
        {
            Child(name).Active = true;
            Node.Find<TweenScale>(name)!.Restart();
        }
    }

    private void Roll(string name, int from, int to) => Number(name).SetSpaceNumber(from, to, RollPace);

    private void After(double seconds, Action step) => _steps.Add(_time + Ticks.FromSeconds(seconds), step);

    private Node Child(string name) => Node.Find(name)!;

    private Label Text(string name) => Node.Find<Label>(name)!;

    private NumberDrawer Number(string name) => Node.Find<NumberDrawer>(name)!;
}

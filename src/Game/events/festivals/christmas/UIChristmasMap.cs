using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Cloud;
using Game.Config;
using Game.Shop;

namespace Game.Events;

/// <summary>
/// The snowy road to the toy house. After a win the head walks on, the new stars fly to their box, gifts and boxes
/// open one after the other, and then comes the next stage.
/// </summary>
public sealed class UIChristmasMap() : FestivalMapWindow(FestivalType.Christmas)
{
    private const int StarButton = -1;
    private const float WalkTime = 1;
    private const float BellStep = 0.3f;

    private InnerBoard RewardBoard => field ??= new InnerBoard(GetChildComponent<TweenScale>());

    private Node[] _gifts = [];

    protected override bool LacksEnergy => Christmas.EnergyCount == 0;

    protected override bool IsCovered => base.IsCovered || RewardBoard.IsOpen;

    private ChristmasActivity Christmas => (ChristmasActivity)Festival;

    private Node Head => GetChild("UserHead");

    public override void OnCreate()
    {
        base.OnCreate();
        _gifts = [.. Enumerable.Range(0, FestivalConfig.Gifts).Select(index => AddButtonClick($"Reward{index + 1}", () => OnClickReward(index)).Node)];
        AddButtonClick("ButtonStars", () => OnClickReward(StarButton));
        AddButtonClick("ButtonCloseGift", RewardBoard.Close);
        AddButtonClick("ButtonHelp", static () => Windows.Open<UIChristmasPush>());
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        RewardBoard.Update();
    }

    /// <summary>The bar begins as it stands. A gift or box that is opened later lets it glide.</summary>
    public override void OnPreShow() => ShowStars(toCome: Christmas.newStarsCount, atOnce: true);

    /// <summary>Says what a gift or the next star box asks for.</summary>
    /// <param name="index">Of the gift, or -1 for the box.</param>
    public void OnClickReward(int index)
    {
        bool isBox = index == StarButton;
        if ((isBox ? Christmas.GetCurrentBox() : Christmas.rewards.ElementAtOrDefault(index)) is not { HadReward: false } reward)
        {
            return;
        }

        GetChildComponent<Label>("LabelGiftTitle").Key = isBox ? "Christmas_Star_Title" : "Christmas_Gift_Title";
        GetChildComponent<Label>("LabelGiftDes").SetKey(isBox ? "Christmas_Gift_Des2" : "Christmas_Gift_Des1", reward.rewardLevel);
        GetChildComponent<Sprite>("GiftPicture").Picture = isBox ? "ChristmasStarBox" : "ChristmasGiftBig";
        RewardBoard.Open();
    }

    protected override bool IsRewardDue() => Christmas.IsSendRewards() || Christmas.IsOpenBox();

    protected override void RefreshView()
    {
        base.RefreshView();
        int finished = Christmas.FinishedStageId;
        bool isFreePlay = Christmas.IsGetAllReward();
        if (isFreePlay)
        {
            Christmas.currentStageId = 1;
        }

        for (int i = 0; i < PointCount; i++)
        {
            bool isReached = isFreePlay || i <= finished;
            ShowPoint(i, isReached ? $"ChristmasMapPointStar{Christmas.GetStageStars(i)}" : "ChristmasMapPoint_NotOpen", isOpen: isFreePlay || i == finished);
            Points[i].Find("Label")!.Active = isReached;
            Points[i].Find("Light")!.Active = !isFreePlay && i == finished;
        }

        foreach ((Node gift, FestivalReward reward) in _gifts.Zip(Christmas.rewards))
        {
            gift.Find("Full")!.Active = !reward.HadReward;
            gift.Find("Empty")!.Active = reward.HadReward;
        }

        for (int life = 1; life <= ChristmasActivity.MaxEnergyCount; life++)
        {
            GetChildComponent<Sprite>($"SpriteEnergy{life}").Picture = life <= Christmas.EnergyCount ? "christmas_candy_small" : "christmas_candy_small_gray";
        }

        GetChild("ButtonAddEnergy").Active = GetChild("EnergyTime").Active = LacksEnergy;
        GetChild("StarsBox").Active = !Christmas.IsOpenAllBox();
        GetChild("AllTaken").Active = isFreePlay && Christmas.IsOpenAllBox();
        GetChildComponent<Sprite>("SpriteHead").Picture = HeadPictures.PictureOf(LocalUser.Current.LocalHead);
    }

    protected override void LeadOn()
    {
        int stars = Christmas.newStarsCount;
        int level = Christmas.newStarsLevel;
        Christmas.newStarsCount = 0;
        Christmas.newStarsLevel = 0;
        RewardBoard.Hide();
        ShowStars(toCome: stars, atOnce: false);
        SetViewByLevel(Christmas.FinishedStageId, then: () => PlayStarsEffect(stars, level));
    }

    /// <summary>The head stands on the next stage, or after a new win walks there.</summary>
    private void SetViewByLevel(int finishId, Action then)
    {
        bool walks = Manager.isLevelUp && finishId is > 0 and < PointCount;
        Manager.isLevelUp = false;
        Head.Get<TweenPosition>()?.Enabled = false;
        Head.Position = Points[walks ? finishId - 1 : Math.Min(finishId, PointCount - 1)].Position;
        if (walks)
        {
            After(0, () => WalkTo(finishId));
        }

        After(walks ? WalkTime : BellStep, then);
    }

    private void WalkTo(int index)
    {
        TweenPosition.Begin(Head, WalkTime, Points[index].Position);
        ClipPlayer hop = Head.Find<ClipPlayer>("Hop")!;
        hop.Play("Walk");
        hop.PlayQueued("Hover");
    }

    /// <summary>Each new star flies to the box as a bell.</summary>
    private void PlayStarsEffect(int stars, int level)
    {
        if (stars <= 0 || Christmas.IsOpenAllBox())
        {
            CheckReward();
            return;
        }

        GetChild("StarEffect").Position = Points[level].Position;
        for (int i = 0; i < stars; i++)
        {
            int toCome = stars - 1 - i;
            Effects.AddFlyEffect(
                EffectSprite.UIActivitySpriteOnUI, "bell_small", "ChristmasStars", $"ScoreGetStar{i}", GetChild($"SpriteStar{i + 1}"), GetChild("ButtonStars"),
                startDelay: i * BellStep, callback: () => OnBellArrived(toCome));
        }
    }

    private void OnBellArrived(int toCome)
    {
        ShowStars(toCome, atOnce: false);
        if (toCome == 0)
        {
            CheckReward();
        }
    }

    private void ShowStars(int toCome, bool atOnce)
    {
        if (Christmas.GetCurrentBox() is { } box)
        {
            GetChildComponent<GoalBar>("SliderStars").Show(Christmas.GetStarsCount() - toCome, box.rewardLevel, atOnce);
        }
    }

    private void CheckReward()
    {
        if (Christmas.GetRewardIndex() is >= 0 and var gift)
        {
            ShowRewardEffect(_gifts[gift], window => window.ShowReward(gift));
        }
        else if (Christmas.GetBoxIndex() is >= 0 and var box)
        {
            ShowRewardEffect(GetChild("ButtonStars"), window => window.ShowBoxReward(box));
        }
        else if (LacksEnergy || !Christmas.IsGetAllReward())
        {
            After(Breath, OfferStage);
        }
    }

    private void ShowRewardEffect(Node present, Action<UIChristmasReward> fill) =>
        After(Breath, () => Effects.AddTweenerAnim("ChristmasGift", present, () => HandOver(fill, OnShow)));
}

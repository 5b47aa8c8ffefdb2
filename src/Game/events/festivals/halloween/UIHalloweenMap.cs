using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Config;

namespace Game.Events;

/// <summary>The haunted house on two pages: the way up to its door, and its hall. A reward waits at the end of each.</summary>
public sealed class UIHalloweenMap() : FestivalMapWindow(FestivalType.Halloween)
{
    private const string Current = "Button_1";
    private const string Finished = "Button_2";
    private const string NotOpen = "Button_3";
    private const string FlightSound = "ScoreGetStar";

    private static readonly Saved<bool> HasRewardMoved = new("Key_Reward_MoveTo_Map2", false);

    private bool _hasShownHouse;

    protected override bool LacksEnergy => !Festival.energy.IsFull;

    /// <summary>A reward is handed out on the page that has earned it.</summary>
    private int Page => IsRewardDue() ? Festival.GetRewardIndex() : Festival.GetCurrentMap();

    private Node RewardIcon => GetChild($"Reward{Page + 1}");

    private Node Hand => GetChild("SpriteHand");

    public override void OnCreate()
    {
        base.OnCreate();
        AddButtonClick("Reward1", OnClickReward);
        AddButtonClick("Reward2", OnClickReward);
    }

    public void OnClickReward() => Windows.Open<UIHalloweenReward>(window => window.ShowRewardsList(Page));

    protected override bool IsRewardDue() => Festival.IsSendRewards();

    protected override void RefreshView()
    {
        base.RefreshView();
        int finished = Festival.FinishedStageId;
        for (int i = 0; i < PointCount; i++)
        {
            ShowPoint(i, i == finished ? Current : i < finished ? Finished : NotOpen, isOpen: i == finished);
            Points[i].Find("Light")!.Active = i == finished;
        }

        GetChild("Map1").Active = Page == 0;
        GetChild("Map2").Active = Page == 1;
        GetChildComponent<Label>("LabelTitle").Key = Page == 0 ? "Halloween_Map_Title1" : "Halloween_Map_Title";
        GetChildComponent<Label>("LabelRule").Key = Festival.IsGetAllReward() ? "Halloween_AllTaken" : Page == 0 ? "Halloween_Map_Des1" : "Halloween_Map_Des2";
        Hand.Active = !IsRewardDue();
        Hand.Position = Points[Festival.currentStageId - 1].Position;
    }

    protected override void LeadOn()
    {
        bool isLevelUp = Manager.isLevelUp;
        Manager.isLevelUp = false;
        RewardIcon.Active = !Festival.rewards[Page].HadReward;
        WakeHouse();
        if (IsRewardDue())
        {
            After(Breath, ShowRewardEffect);
        }
        else if (Page == 1 && RewardIcon.Active && !HasRewardMoved.Value)
        {
            RewardMoveToMap2();
        }
        else if (isLevelUp)
        {
            NewLevelEffect(Festival.FinishedStageId);
        }
        else
        {
            After(Breath, OfferIfEnergy);
        }
    }

    private void OfferIfEnergy()
    {
        if (Festival.GetActivityEnergy() > 0)
        {
            OfferStage();
        }
    }

    /// <summary>It rises from its hill once a run.</summary>
    private void WakeHouse()
    {
        ClipPlayer house = GetChildComponent<ClipPlayer>("House");
        if (_hasShownHouse || Page != 0)
        {
            return;
        }

        house.ShowStart("Rise");
        After(0, () =>
        {
            _hasShownHouse = true;
            house.Play("Rise");
            GlobalVars.Sounds?.PlaySound("HalloweenHouse");
        });
    }

    /// <summary>The light hops from the pumpkin that was won to the next, on the same page.</summary>
    private void NewLevelEffect(int finishId)
    {
        if (finishId % HalloweenActivity.StagesOfPage == 0)
        {
            return;
        }

        ShowPoint(finishId, NotOpen, isOpen: true);
        Hand.Active = false;
        After(0.2, () => Fly(Current, "HalloweenButtonFly", Points[finishId - 1].Find("LevelImg")!, Points[finishId].Find("LevelImg")!, () =>
        {
            RefreshView();
            After(Breath, OfferIfEnergy);
        }));
    }

    private void ShowRewardEffect()
    {
        RewardIcon.Active = false;
        Fly(PictureOfReward(), "HalloweenRewardMove", RewardIcon, GetChild("RewardTo"), () =>
            HandOver<UIHalloweenReward>(window => window.PlayRewardEffect(Page), ChangeMap));
    }

    private void RewardMoveToMap2()
    {
        HasRewardMoved.Value = true;
        RewardIcon.Active = false;
        After(Breath, () => Fly(PictureOfReward(), "HalloweenRewardMove2", GetChild("RewardFrom"), RewardIcon, () =>
        {
            RewardIcon.Active = true;
            After(Breath, OfferIfEnergy);
        }));
    }

    /// <summary>After a claim the page turns behind a flash. Where no page follows, the announcement has the last word.</summary>
    private void ChangeMap()
    {
        UIWindow flash = UIWindowManager.Singleton.CreateWindow("UIFlash");
        flash.ShowWindow(() =>
        {
            flash.HideWindow(true);
            if (uiWindowState != UIWindowStateEnum.Show)
            {
                return;
            }

            OnShow();
            if (!IsRewardDue() && !Festival.NeedSwitchMap())
            {
                Windows.Open<UIHalloweenPush>();
            }
        });
    }

    private string PictureOfReward() => RewardIcon.Find<Sprite>("Icon")!.Picture;

    private void Fly(string picture, string curve, Node from, Node to, Action arrived) =>
        Effects.AddFlyEffect(EffectSprite.UIActivitySpriteOnUI, picture, curve, FlightSound, from, to, callback: arrived);
}

using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Config;
using Game.IngameUi;
using Game.Rewards;

namespace Game.Modes;

/// <summary>The bar above the board in a challenge. In the place of the stars it has the round, the run's score, the live rank and the pets.</summary>
public sealed class UIGameChallengeHead : HeadBar
{
    private const float Impact = 10;

    private NumberDrawer ScoreNumber => field ??= GetChildComponent<NumberDrawer>();
    private NumberDrawer Rank => field ??= GetChildComponent<NumberDrawer>("RankChange");
    private Node Bottle => field ??= GetChild("Hook");
    private TweenScale Tip => field ??= GetChildComponent<TweenScale>("UITip");

    private readonly BottleSwing _swing = new();
    private ScoreRoll _roll = new([]);

    public override ScoreRoll Roll => _roll;

    public IReadOnlyList<PetSlot> Slots { get; private set; } = [];

    /// <summary>A touch anywhere then only closes it.</summary>
    public bool IsPopTip => Tip.Node.Active && Tip.Forward;

    public override BackKey BackKey => IsPopTip ? BackKey.Own : BackKey.PopUp;

    public override void OnCreate()
    {
        base.OnCreate();
        Tip.Finished.Add(() => Tip.Node.Active = Tip.Forward);
        Slots = [.. Enumerable.Range(1, PetManager.SlotCount).Select(number => new PetSlot(GetChild($"PetSlot{number}"), Effects))];
        foreach ((int index, PetSlot slot) in Slots.Index())
        {
            slot.Node.Get<Button>()!.OnClick = () => ShowTip(index);
        }

        AddButtonClick("Bottle", () => AddBottleImpact(Impact));
        AddButtonClick("TipShield", HideTip);
    }

    public override void OnShow()
    {
        base.OnShow();
        GetChildComponent<Label>("RoundLabel").SetKey("UIChallengeRound", Math.Max(0, ChallengeManager.CurrChallengeProgress) + 1);
        Rank.SetNumberRapid(Math.Max(1, ChallengeManager.SavedCurrChallengeRank));
    }

    public override void OnHide()
    {
        base.OnHide();
        HideTip();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        _roll.Tick();
        ScoreNumber.SetNumberRapid(_roll.Written);
        Bottle.Angle = _swing.Tick();
        for (int index = 0; index < Slots.Count; index++)
        {
            Slots[index].RefreshPetCollectPorgress();
        }
    }

    public override void Reset()
    {
        base.Reset();
        _roll = new ScoreRoll([]);
        _roll.Add(ChallengeManager.CurrChallengeScore);
        foreach ((int index, PetSlot slot) in Slots.Index())
        {
            slot.Show(PetManager.Instance is { } pets ? pets.GetPetObj(pets.PetsUsedInChallenge[index]) : null);
        }
    }

    public override void OnChangeProgress(int progress)
    {
        _roll.Add(progress);
        ScoreNumber.Node.Get<ClipPlayer>()!.Play("ScoreChange");
        int rank = Math.Max(1, ChallengeManager.SavedCurrChallengeRank);
        if (rank < Rank.GetNumber())
        {
            GetChildComponent<ClipPlayer>("Rank").Play("Knock");
            GlobalVars.Sounds?.PlaySound("RankPassed");
        }

        Rank.SetNumberRapid(rank);
    }

    public override void OnCollected(int slot)
    {
        base.OnCollected(slot);
        AddBottleImpact(Impact);
    }

    /// <summary>Of a pet that is in one.</summary>
    public PetSlot SlotOf(PetEnum pet) => Slots.First(slot => slot.Pet == pet);

    public void PlayAddPetJokeStepAnim() => SlotOf(PetEnum.Pet_Joke).Present(StepsPlace);

    /// <summary>In one edition the goals hang on a hook.</summary>
    public void AddBottleImpact(float impact)
    {
        if (GameEnviroment.Instance.CurSkin == SkinName.Marbletwist)
        {
            _swing.Push(impact);
        }
    }

    /// <summary>Says what the pet of a slot does, or what an empty one is for.</summary>
    public void ShowTip(int index)
    {
        string first = Localization.Get("UIPetSlot");
        string second = Localization.Get("UIPetSlotIntro");
        if (PetManager.Instance is { } pets && Slots[index].Pet is not PetEnum.None and var pet)
        {
            pets.GetPetSkillDescription(pet, out string skill, out _);
            (first, second) = pets.GetCurrentCollectPowerStr(index) is { Length: > 0 } power ? (skill, power) : (Localization.Get($"PetName{(int)pet}"), skill);
        }

        GetChildComponent<Label>("TipContent1").Text = first;
        GetChildComponent<Label>("TipContent2").Text = second;
        GetChild("TipTail").LocalPositionX(Slots[index].Node.Position.X);
        GetChild("TipShield").Active = Tip.Node.Active = true;
        Tip.Restart();
    }

    public void HideTip()
    {
        GetChild("TipShield").Active = false;
        Tip.PlayBackward();
    }

    protected override HeadLayout LayoutOf(SkinName edition) => HeadLayout.OfChallenge(edition);
}

using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Events;
using Game.Modes;

namespace Game.Rewards;

/// <summary>Introduces the pet that a win has opened. It is owned by then, and the window comes until it has been closed once.</summary>
public sealed class UIUnlockPet : UIWindow
{
    /// <summary>Until the pet has sprung up in the template.</summary>
    private const double EntranceSeconds = 0.4;

    private PetFigure Figure => field ??= GetChildComponent<PetFigure>("UnlockitemImg");

    public override void OnCreate()
    {
        AddButtonClick("OKBtn", Close);
        AddButtonClick("CancelBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        if (PetManager.Instance is not { } pets)
        {
            return;
        }

        PetData pet = pets.Newcomer?.petData ?? pets.PetsList.MinBy(row => row.openStage)!;
        int level = Math.Max(1, pets.LevelOf(pet.id));
        Figure.Show(pet.id);
        GetChildComponent<Label>("PetLevel").SetKey("PetUnlockLevel", level, pet.name);
        GetChildComponent<Label>("PetType").Key = pet.TypeKey;
        Label message = GetChildComponent<Label>("MessageLabel");
        if (pet.id == PetEnum.Pet_Goat && !ChallengeManager.HasOpenChallenge)
        {
            message.SetKey("PetUnlock", CapsConfig.Instance.OpenChallengeStageNum);
        }
        else
        {
            message.SetKey(pet.SkillKey, PetSkills.Figure(pet, level));
        }

        Timer.AddDelayFunc(EntranceSeconds, () => Figure.Cheer("PetJoins"), this);
    }

    public override void OnHide() => Timer.DropDelayFuncs(this);

    public override void OnCloseWindow()
    {
        PetManager.Instance?.Newcomer = null;
        MissionManager.Instance?.InvokeMission(MissionManager.MissionCase.UnlockPet);
        ArchivementManager.Instance?.RefreshArchivement();
        if (Figure.Pet == PetEnum.Pet_Goat && ChallengeManager.HasOpenChallenge)
        {
            LoginState.Instance.PopChallengeListUI();
        }
    }
}

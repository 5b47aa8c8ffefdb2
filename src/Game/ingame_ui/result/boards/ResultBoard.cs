using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Booking;
using Game.Config;

namespace Game.IngameUi;

/// <summary>The board of the result: dresses for the kind of stage, and shows the face of a win or of a loss. A tap anywhere hurries it.</summary>
public sealed class ResultBoard : Component
{
    public WinBoard Win { get; set; } = null!;

    public FailedBoard Failed { get; set; } = null!;

    public bool IsPlaying => Win.IsPlaying || Failed.IsPlaying;

    /// <summary>Tells an outcome from the beginning.</summary>
    public void Play(StageOutcome outcome)
    {
        Stop();
        Dress(outcome);
        FaceOf(outcome).Play(outcome);
    }

    /// <summary>Shows the end of what it was told to play.</summary>
    public void Settle(StageOutcome outcome) => FaceOf(outcome).Settle(outcome);

    public void Stop()
    {
        Win.Stop();
        Failed.Stop();
    }

    protected override void OnCreate()
    {
        List<PressReceiver> surfaces = Node.AllBelow<PressReceiver>();
        surfaces.ForEach(surface => surface.OnPressFunc = (Action)Win.Hurry + Failed.Hurry);
    }

    private TimedBoard FaceOf(StageOutcome outcome) => outcome.IsWon ? Win : Failed;

    private void Dress(StageOutcome outcome)
    {
        Win.Node.Active = Node.Find("Cheer")!.Active = outcome.IsWon;
        Failed.Node.Active = !outcome.IsWon;
        Node.Find<Sprite>("Fox")!.Picture = outcome.IsWon ? "Fox" : "FoxSad";
        Node.Find("Thorns")!.Active = outcome.IsHard;
        Node.Find("RiddleTitle")!.Active = Node.Find("RiddleBottom")!.Active = outcome.IsRiddle;

        Sprite title = Node.Find<Sprite>("Title")!;
        title.Node.Active = !outcome.IsRiddle;
        RibbonInks.Dye(title, outcome.IsHard);
        if (GameEnviroment.Instance.CurSkin == SkinName.Dunmere)
        {
            Node.Get<Sprite>()!.Picture = outcome.IsHard ? "BoardMain" : "BoardStart";
        }

        Label name = Node.Find<Label>("LevelBoardText")!;
        name.EffectColor = outcome.IsRiddle ? RibbonInks.Riddle : outcome.IsHard ? RibbonInks.Hard : RibbonInks.Plain;
        if (outcome.IsWon)
        {
            StageName.WriteTo(name);
        }
        else
        {
            name.Key = "UILevelFailed";
        }
    }
}

using Engine.Motion;
using Engine.Ui;
using Game.BoardView;
using Game.Config;
using Game.Modes;

namespace Game.IngameUi;

/// <summary>The player's stars, out of those that can be won before the next gate.</summary>
internal sealed class StarCounter(UIHud hud)
{
    private const int StarsOfStage = 3;

    /// <summary>It has slid in by then.</summary>
    private const float AnswerDelay = 0.45f;

    private int? _shown;

    private static int Reachable
    {
        get
        {
            int finished = LocalUser.Current.FinishedStageCount;
            int stages = CapsConfig.Blockers.Find(gate => gate.Stage >= finished)?.Stage ?? CapsConfig.TotalStageCount;
            int riddles = RiddleManager.Instance?.GetRiddleTotoalCount() ?? 0;
            while (riddles > 0 && RiddleManager.Instance!.GetOpenStage(riddles) > finished)
            {
                riddles--;
            }

            return StarsOfStage * (stages + (RiddleManager.LEVEL_NUM * riddles));
        }
    }

    public void RefreshTotalStar()
    {
        int stars = LocalUser.Current.TotalStar;
        hud.Get<Label>("TotalStarTxt").Text = $"{stars}/{Reachable}";
        if (stars > _shown)
        {
            ClipPlayer star = hud.Get<ClipPlayer>("StarIcon");
            star.Play("Gain");
            FlyEffectManager.Singleton.AddEffect("HudCatchEffect", star.Node, AnswerDelay, parent: star.Node.Parent, audio: "ScoreGetStar");
        }

        _shown = stars;
    }
}

using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.App;
using Game.Config;

namespace Game.Map;

/// <summary>How this game's map looks: stars on the points, gates that swing open, a new stage that hatches.</summary>
public sealed class TamsyMapController : MapController
{
    private const double HatchDelay = 0.5;

    internal static readonly Vector3 OnPoint = new(0, 6, 4);

    public TamsyMapController() => HeadOffset = OnPoint;

    protected internal override void RefreshStageSprites(int stageNum, Node stageTrans)
    {
        bool hard = CapsConfig.IsHardStage(stageNum);
        int stars = Math.Clamp(LocalUser.Current.StageStars[stageNum - 1], 0, 3);
        stageTrans.Find<MeshAtlas>("Point")!.spriteName = $"MapPointStar{stars}{(hard ? "_hard" : "")}";
    }

    protected internal override void RefreshCurrentBlocker(Node blocktrans, int blockStage, BlockerState state)
    {
        blocktrans.Find("Point")?.Active = state == BlockerState.Available;
        blocktrans.Active = state != BlockerState.Passed;
        Area.Node.Find($"{blocktrans.Name}Passed")?.Active = state == BlockerState.Passed;
    }

    protected internal override void OpenBlock() => GateFlash.White.ShowWindow();

    protected internal override void ShowStageEffect(int num) => Area.PointOf(num).GetBelow<ClipPlayer>()!.Play("Stir");

    protected internal override void PlayStageDisplayEffect(int stage) => Timer.AddDelayFunc(HatchDelay, () =>
    {
        if (bActive && Area.Holds(stage))
        {
            GlobalVars.Sounds?.PlaySound("BoardOut");
            GlobalVars.Sounds?.PlaySound("MapNewPoint");
            RefreshStage(stage);
            SetStageHelp(true);
            Area.PointOf(stage).GetBelow<ClipPlayer>()!.Play("Hatch");
            Area.PlayEffect("EggEffect", Area.PointOf(stage));
        }
    });
}

using Engine.Scenes;

namespace Game.Map;

/// <content>What an edition may do in its own way.</content>
public partial class MapController
{
    /// <summary>Seconds from one point's popping up to the next one's.</summary>
    protected internal virtual float GetStageShowDelay() => 0.08f;

    /// <summary>Draws an open point.</summary>
    protected internal virtual void RefreshStageSprites(int stageNum, Node stageTrans)
    {
    }

    protected internal virtual void RefreshCurrentBlocker(Node blocktrans, int blockStage, BlockerState state)
    {
    }

    /// <summary>Something was tapped that is no point, gate or portal.</summary>
    protected internal virtual void TapOnMap(string objName, Node obj)
    {
    }

    /// <summary>The head sets out for a stage.</summary>
    protected internal virtual void ShowStageEffect(int num)
    {
    }

    /// <summary>It is nearly there.</summary>
    protected internal virtual void PlayStageDisplayEffect(int stage) => RefreshStage(stage);

    /// <summary>It stands on the stage's point.</summary>
    protected internal virtual void OnHeadMoveToStage()
    {
    }

    /// <summary>A gate is seen to open.</summary>
    protected internal virtual void OpenBlock()
    {
    }

    /// <summary>Lights the newest point, or puts the light out.</summary>
    protected internal virtual void PlayLevelHelpParticle(bool b) => Area.Points.HelpParticle?.Active = b;

    protected virtual void OnInit()
    {
    }

    protected virtual void OnChangeMapArea(int index)
    {
    }

    protected virtual void OnUpdate()
    {
    }
}

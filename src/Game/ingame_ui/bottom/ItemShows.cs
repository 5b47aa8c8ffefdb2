using System.Numerics;
using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.Play;

namespace Game.IngameUi;

/// <summary>The hammer and the rainbow as they appear over the board. What they do to it is shown by its view.</summary>
internal sealed class ItemShows
{
    /// <summary>Seconds after which both have long gone.</summary>
    private const double LifeTime = 3;

    private readonly List<Node> _shown = [];

    /// <summary>What draws in the pieces of the colour item.</summary>
    public Node? Rainbow { get; private set; }

    public void SwingHammer(StageTry stage, Position cell) => AddEffect(stage, "Effects/itemhammer", stage.View.Geometry.PlaceOf(cell));

    public void OpenRainbow(StageTry stage) => Rainbow = AddEffect(stage, "Effects/TamsyboxEffect", Vector3.Zero).Find("tamsybox");

    public void Clear()
    {
        _shown.ForEach(effect => effect.Destroy());
        _shown.Clear();
        Rainbow = null;
    }

    private Node AddEffect(StageTry stage, string name, Vector3 place)
    {
        Node effect = ResourceManager.Singleton.Create(name, stage.View.EffectPanel)!;
        effect.Position = place;
        _shown.Add(effect);
        stage.After(LifeTime, () =>
        {
            _shown.Remove(effect);
            effect.Destroy();
        });
        return effect;
    }
}

using Engine.Gallery;
using Engine.Scenes;
using Game.App;

namespace Game.BoardView;

/// <summary>All curves, all attachments or all effects, each on a little stage of its own.</summary>
public sealed class EffectWall : Wall<string>
{
    public EffectKind Kind { get; set; }

    protected override IEnumerable<string> FindAll() => Only<FlyEffectManager>.Instance is not { } manager ? [] : Kind switch
    {
        EffectKind.Flight => manager.Motions.Curves.Keys,
        EffectKind.Attachment => manager.Motions.Attachments.Keys,
        _ => ResourceManager.Singleton.NamesIn("Effects"),
    };

    protected override void Show(Node place, string name) => place.Get<EffectSample>()?.Show(Kind, name);
}

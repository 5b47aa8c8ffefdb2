using Engine.Scenes;
using Engine.Ui;

namespace Engine.Gallery;

/// <summary>All sound effects, each on a button that plays it.</summary>
public sealed class SoundWall : Wall<string>
{
    protected override IEnumerable<string> FindAll() => Scene.Services.Sounds?.Effects ?? [];

    protected override void Show(Node place, string sound)
    {
        place.GetBelow<Button>()?.Sound = sound;
        place.GetBelow<Label>()?.Write(sound);
    }
}

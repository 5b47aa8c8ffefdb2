using Engine.Scenes;
using Engine.Ui;

namespace Engine.Gallery;

/// <summary>Plays a piece of music while the switch on its object is on.</summary>
public sealed class MusicSwitch : Component
{
    private const double Fade = 0.5;

    /// <summary>None for silence.</summary>
    public string Music { get; set; } = "";

    protected override void OnCreate() => Node.Get<Toggle>()?.OnChange = Follow;

    protected override void OnDestroy() => Scene.Services.Sounds?.StopMusic(Fade);

    private void Follow(Toggle toggle)
    {
        if (!toggle.Value)
        {
            return;
        }

        if (Music.Length > 0)
        {
            Scene.Services.Sounds?.PlayMusic(Music);
        }
        else
        {
            Scene.Services.Sounds?.StopMusic(Fade);
        }
    }
}

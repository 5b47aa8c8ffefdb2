using Engine.Scenes;
using Foundation;

namespace Engine.Loop;

/// <summary>
/// One tick of everything, always in the same order. Drawing comes after and changes nothing, so a run
/// doesn't depend on how often it is drawn.
/// </summary>
public sealed class MainLoop(Scene scene)
{
    private readonly Action _touch = scene.Touches.Update;
    private readonly Action? _sound = scene.Services.Sounds is { } sounds ? sounds.Update : null;

    /// <summary>Comes before the input device is read: a script has its say here.</summary>
    public Action? Input { get; set; }

    /// <summary>The program's own work of a fixed step.</summary>
    public Action? FixedStep { get; set; }

    /// <summary>The program's own work of a frame.</summary>
    public Action? Frame { get; set; }

    /// <summary>The window was minimised or the machine went to sleep; or it is back.</summary>
    public event Action<bool>? PauseChanged;

    public Routines Routines { get; } = new();

    /// <summary>While it is paused only the clock and the input go on.</summary>
    public bool Paused
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Guard.Run("pause", () => PauseChanged?.Invoke(value));
            }
        }
    }

    public void Tick()
    {
        scene.Clock.Advance();
        Guard.Run("input", Input);
        if (Paused)
        {
            return;
        }

        Guard.Run("touch", _touch);
        Guard.Run("fixed step", FixedStep);
        Guard.Run("frame", Frame);
        scene.Services.Workers.Update();
        Routines.Resume();
        scene.Tick(TickPhase.Behaviour);
        scene.Tick(TickPhase.Motion);
        scene.Tick(TickPhase.Layout);
        Routines.ResumeAtEndOfFrame();
        Guard.Run("sound", _sound);
    }
}

using System.Collections;
using Engine.Device;
using Engine.Scenes;

namespace Game.App;

/// <summary>Takes a picture of the whole screen.</summary>
public sealed class GameScreenshot : Component
{
    public static GameScreenshot? Instance => Only<GameScreenshot>.Instance;

    /// <summary>A routine, which waits until the next frame is drawn.</summary>
    /// <param name="callback">Gets a JPEG file; an empty one in a run without a window.</param>
    public IEnumerator Screenshot(Action<byte[]> callback)
    {
        Snapshot? picture = null;
        IWindow? window = Scene.Services.Window;
        window?.Shoot(taken => picture = taken);
        do
        {
            yield return null;
        }
        while (window is not null && picture is null);

        callback(picture?.ToJpeg() ?? []);
    }

    protected override void OnEnable()
    {
        Only<GameScreenshot>.Clear();
        Only<GameScreenshot>.Set(this);
    }
}

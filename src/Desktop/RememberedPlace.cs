using Engine.Device;
using Foundation;

namespace Desktop;

/// <summary>Where the player has left the window, in a file beside their save. A game without it opens like a new one.</summary>
internal sealed class RememberedPlace(string folder)
{
    private readonly string _file = Path.Combine(folder, "window.txt");

    public WindowPlace? Read()
    {
        try
        {
            return File.Exists(_file) ? WindowPlace.Parse(File.ReadAllText(_file)) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public void Write(WindowPlace place)
    {
        try
        {
            File.WriteAllText(_file, place.ToString());
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Info("The window's place can't be kept", ("reason", exception.Message));
        }
    }
}

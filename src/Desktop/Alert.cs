using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Foundation;
using Game.Config;

namespace Desktop;

/// <summary>
/// Tells the player why the game can't start or go on. Whoever has double-clicked it sees no console, so it also comes in
/// a box of the system's own: the game can draw none by then.
/// </summary>
internal static partial class Alert
{
    private const uint ErrorSign = 0x10;

    /// <summary>A packed game has the name of its program, also where nothing else of it is left.</summary>
    private static readonly string Title = Path.GetFileNameWithoutExtension(Environment.ProcessPath) is { } program and not "dotnet" ? program : GameEnviroment.Instance.CurSkin.ToString();

    /// <summary>Linux has a box in most of its desktops, but not the same one. The text follows.</summary>
    private static readonly string[][] LinuxBoxes =
    [
        ["zenity", "--title", Title, "--error", "--no-markup", "--text"],
        ["kdialog", "--title", Title, "--error"],
        ["xmessage", "-title", Title, "-center", "-xrm", "*international: true", "-xrm", "*message.wrap: word", "-xrm", "*message.width: 500", "-xrm", "*message.height: 150"],
    ];

    /// <param name="textKey">One of content/Texts/start.txt.</param>
    /// <param name="detail">For whoever is asked for help.</param>
    /// <param name="options">None if they couldn't be read. The box is only for a person who plays.</param>
    public static void Show(string textKey, string detail, Options? options)
    {
        using var file = new StreamReader(typeof(Alert).Assembly.GetManifestResourceStream("start.txt")!);
        var texts = new Texts { Language = (options?.Language ?? SystemLanguage.Find() ?? Language.English).ToString() };
        texts.Add("start.txt", file.ReadToEnd());
        string text = texts.Get(textKey);
        Console.Error.WriteLine(text);
        if (options is { IsPlayed: true })
        {
            ShowBox(detail.Length == 0 ? text : $"{text}\n\n{detail}");
        }
    }

    private static void ShowBox(string text)
    {
        if (OperatingSystem.IsWindows())
        {
            _ = MessageBoxW(0, text, Title, ErrorSign);
        }
        else if (OperatingSystem.IsMacOS())
        {
            TryStart("osascript", "-e", "on run {text}\ndisplay alert text as critical\nend run", text);
        }
        else
        {
            // Where the player's language isn't installed, zenity refuses letters beyond ASCII.
            Environment.SetEnvironmentVariable("LC_ALL", "C.UTF-8");
            _ = Array.Exists(LinuxBoxes, box => TryStart(box[0], [.. box[1..], text]));
        }
    }

    private static bool TryStart(string program, params string[] arguments)
    {
        try
        {
            using Process box = Process.Start(program, arguments);
            box.WaitForExit();
            return true;
        }
        catch (Win32Exception)
        {
            // It isn't installed.
            return false;
        }
    }

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint kind);
}

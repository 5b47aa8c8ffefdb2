using Raylib_cs;

namespace Tools.Bench;

/// <summary>The least that a program with a window can do: what the start of the game is measured against.</summary>
internal static class BareWindow
{
    public static void Show()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.InitWindow(640, 1136, "Bare");
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.SkyBlue);
        Raylib.EndDrawing();
        Console.WriteLine(StartFigure.Shown);
        Raylib.CloseWindow();
    }
}

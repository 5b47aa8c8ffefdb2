using Engine.Loop;
using Engine.Scenes;
using Foundation;

namespace Engine.Tests;

/// <summary>A scene without window and files, for one test.</summary>
internal sealed class TestScene
{
    public TestScene()
    {
        Scene = new Scene(new Services { Clock = new ScriptedClock(), Workers = new Workers(inPlace: true) });
        Loop = new MainLoop(Scene);
    }

    public Scene Scene { get; }

    public MainLoop Loop { get; }

    public Node Root => Scene.Root;

    public void Tick(int times = 1)
    {
        for (int i = 0; i < times; i++)
        {
            Loop.Tick();
        }
    }
}

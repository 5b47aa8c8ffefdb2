/*
 * Builds a heavy scene for timing ticks and pictures, with all nodes under one root that also has
 * the camera. The constructor sets everything up; afterwards the caller only ticks Loop, and Drift
 * keeps each sprite moving.
 */
using System.Numerics;
using Engine;
using Engine.Cameras;
using Engine.Loop;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Tools.Bench;

/// <summary>More than a stage ever shows at once: 1,500 moving sprites, 60 labels and 500 particles.</summary>
internal sealed class CrowdedScene
{
    private static readonly string[] Pictures = ["Item1", "Item2", "Item3", "Item4", "Item5", "Item6"];

    public CrowdedScene(Services services)
    {
        Scene = new Scene(services);
        Loop = new MainLoop(Scene);
        Node root = Scene.Create("Root");
        root.Add<Camera>();
        for (int i = 0; i < 1500; i++)
        {
            Node node = root.AddChild("Sprite");
            // Thirty columns and fifty rows, 20 apart: sprite 0 is at (-300, -500) and sprite
            // 1,499 at (280, 480).
            node.Position = new Vector3(((i % 30) - 15) * 20, ((i / 30) - 25) * 20, 0);
            var sprite = node.Add<Sprite>();
            sprite.Picture = Pictures[i % Pictures.Length];
            node.Add<Drift>();
        }

        for (int i = 0; i < 60; i++)
        {
            Node node = root.AddChild("Label");
            node.Position = new Vector3(((i % 6) - 3) * 100, ((i / 6) - 5) * 100, 0);
            var label = node.Add<Label>();
            label.Text = $"{i + 1:N0} points";
            label.Depth = 1;
        }

        var effect = root.AddChild("Particles").Add<ParticleEffect>();
        effect.Depth = 2;
        // One burst with so long a life and so little speed is meant to last through the
        // measurement, close together.
        effect.Emitters.Add(new Emitter { Picture = "Item1", Burst = 500, Life = 1e6f, Speed = new FloatRange(0.001f, 0.01f), Spin = 90 });
        effect.Play();
    }

    public Scene Scene { get; }

    public MainLoop Loop { get; }

    private sealed class Drift : Component
    {
        public override TickPhase Phase => TickPhase.Motion;

        /// <summary>
        /// Over 100 ticks x goes 25 units out and back, while y climbs by 10 and doesn't return.
        /// </summary>
        protected override void OnTick() => Node.Position += new Vector3(Scene.Clock.Tick % 100 < 50 ? 0.5f : -0.5f, 0.1f, 0);
    }
}

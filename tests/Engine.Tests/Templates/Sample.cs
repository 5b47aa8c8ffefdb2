using Engine.Drawing;
using Engine.Scenes;
using Engine.Templates;

namespace Engine.Tests.Templates;

/// <summary>A component with a field of each kind that a template can write.</summary>
public sealed class Sample : Component
{
    public int Number { get; set; }

    public string Words { get; set; } = "";

    public bool Flag { get; set; }

    public Rgba Tint { get; set; }

    [Names(ContentKind.Picture)]
    public string Picture { get; set; } = "";

    public Node? Target { get; set; }

    public Sample? Other { get; set; }

    public List<Item> Items { get; } = [];

    public sealed class Item
    {
        public float Rate { get; set; }

        public List<Item> Inner { get; } = [];
    }
}

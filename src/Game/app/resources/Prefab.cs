using Engine.Scenes;
using Engine.Templates;

namespace Game.App;

/// <summary>A template that is known to be there and has been read.</summary>
public sealed class Prefab(TemplateStore templates, string path)
{
    public Node Instantiate(Node parent) => templates.Create(path, parent);
}

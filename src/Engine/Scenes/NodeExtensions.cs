using System.Diagnostics.CodeAnalysis;

namespace Engine.Scenes;

public static class NodeExtensions
{
    /// <summary>False for nothing and for what was destroyed: old references are asked this way.</summary>
    public static bool Exists([NotNullWhen(true)] this Node? node) => node is { Destroyed: false };

    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { Destroyed: false, Node.Destroyed: false };
}

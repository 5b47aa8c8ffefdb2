using System.Reflection;
using Engine.Scenes;

namespace Engine.Templates;

/// <summary>The component classes that templates can use by name: the engine's, and those of the assemblies handed in.</summary>
public sealed class ComponentTypes
{
    private readonly Dictionary<string, Type> _types = [];

    public ComponentTypes(params Assembly[] assemblies)
    {
        foreach (Assembly assembly in assemblies.Prepend(typeof(Component).Assembly).Distinct())
        {
            foreach (Type type in assembly.GetTypes())
            {
                if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !_types.TryAdd(type.Name, type))
                {
                    throw new InvalidOperationException($"two components are named {type.Name}");
                }
            }
        }
    }

    public Type? Find(string name) => _types.GetValueOrDefault(name);
}

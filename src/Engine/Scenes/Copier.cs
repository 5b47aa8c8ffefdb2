/*
 * Copies a node with everything below it in two passes. CopyTree first makes all nodes and empty
 * twins of their components and notes each pair in a map; then CopyFields fills the twins, and
 * CopyValue uses the map to turn links to originals into links to copies. The passes can't be
 * merged, as a field may lead to an object further on in the tree. Each copier serves one Copy
 * call, while the field lists found by reflection are kept for all.
 */
using System.Collections;
using System.Reflection;

namespace Engine.Scenes;

/// <summary>
/// Copies a live part of the tree with all fields as they are now. Links to objects inside the part
/// lead into the copy; handlers, listeners and what runs are left behind. Records without links, such as
/// clips, are data and serve both.
/// </summary>
internal sealed class Copier
{
    /// <summary>
    /// Shared by all copiers, hence locked whenever it is used.
    /// </summary>
    private static readonly Dictionary<Type, Shape> Shapes = [];

    /// <summary>
    /// From original to copy: nodes, components, and records with links once they have been met.
    /// </summary>
    private readonly Dictionary<object, object> _copies = [];
    private readonly List<Component> _components = [];

    public static Node Copy(Node original, Node parent)
    {
        var copier = new Copier();
        Node copy = copier.CopyTree(original, parent);
        foreach (Component component in copier._components)
        {
            var twin = (Component)copier._copies[component];
            copier.CopyFields(component, twin);
            // Set by itself, because the copied fields end below Component, where the switch is
            // kept.
            twin.Enabled = component.Enabled;
        }

        // Comes last, when the twins have their fields and links.
        copy.FinishCreation();
        return copy;
    }

    private static Shape ShapeOf(Type type)
    {
        lock (Shapes)
        {
            if (!Shapes.TryGetValue(type, out Shape? shape))
            {
                FieldInfo[] fields = [.. Declared(type)];
                // Both are needed: without a link there is no reason to copy, and without a public
                // parameterless constructor CopyValue could not create the copy.
                Shapes[type] = shape = new Shape(fields, fields.Any(field => IsLink(field.FieldType)) && type.GetConstructor(Type.EmptyTypes) is not null);
            }

            return shape;
        }
    }

    /// <summary>
    /// Goes up the base types one by one, since reflection doesn't list a base type's private
    /// fields with those of the derived type. It stops before Component, so a twin doesn't take
    /// over that it was created, started or destroyed.
    /// </summary>
    private static IEnumerable<FieldInfo> Declared(Type type)
    {
        for (Type? t = type; t is not null && t != typeof(Component); t = t.BaseType)
        {
            foreach (FieldInfo field in t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (!typeof(Delegate).IsAssignableFrom(field.FieldType) && !field.IsDefined(typeof(NotCopiedAttribute)))
                {
                    yield return field;
                }
            }
        }
    }

    /// <summary>
    /// Looks into lists, also nested ones: a List&lt;List&lt;Node&gt;&gt; is a link as well.
    /// </summary>
    private static bool IsLink(Type type) => type == typeof(Node) || type.IsSubclassOf(typeof(Component))
        || (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) && IsLink(type.GetGenericArguments()[0]));

    private Node CopyTree(Node original, Node parent)
    {
        Node copy = parent.Scene.Create(original.Name, parent);
        _copies[original] = copy;
        copy.Position = original.Position;
        copy.Rotation = original.Rotation;
        copy.Scale = original.Scale;
        copy.Active = original.Active;
        foreach (Component component in original.Components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            _copies[component] = twin;
            _components.Add(component);
            copy.Attach(twin);
        }

        foreach (Node child in original.Children)
        {
            CopyTree(child, copy);
        }

        return copy;
    }

    private void CopyFields(object from, object to)
    {
        foreach (FieldInfo field in ShapeOf(from.GetType()).Fields)
        {
            field.SetValue(to, CopyValue(field.GetValue(from)));
        }
    }

    /// <summary>
    /// The order of the cases matters. A node in the map gives its copy, and only then is a node or
    /// component taken as lying outside the part and kept as it is. What matches no case is shared
    /// by original and copy.
    /// </summary>
    private object? CopyValue(object? value)
    {
        if (value is null or string || value.GetType().IsValueType)
        {
            return value;
        }

        if (_copies.TryGetValue(value, out object? copy))
        {
            return copy;
        }

        if (value is Node or Component)
        {
            return value;
        }

        // The container is always a new one, so that adding to the copy's list leaves the
        // original's alone, even where both hold the same items.
        if (value is Array || (value is IList && value.GetType().IsGenericType && value.GetType().GetGenericTypeDefinition() == typeof(List<>)))
        {
            return CopyList((IList)value);
        }

        if (!ShapeOf(value.GetType()).IsRecordWithLinks)
        {
            return value;
        }

        copy = Activator.CreateInstance(value.GetType())!;
        // Noted before its fields are filled, so that a record that leads back to itself finds
        // this copy instead of recursing without end.
        _copies[value] = copy;
        CopyFields(value, copy);
        return copy;
    }

    private IList CopyList(IList list)
    {
        if (list is Array array)
        {
            var copy = (Array)array.Clone();
            // For value types the clone is already complete; otherwise it still holds the
            // original's references, which are replaced one by one.
            if (!array.GetType().GetElementType()!.IsValueType)
            {
                for (int i = 0; i < copy.Length; i++)
                {
                    copy.SetValue(CopyValue(copy.GetValue(i)), i);
                }
            }

            return copy;
        }

        var result = (IList)Activator.CreateInstance(list.GetType())!;
        foreach (object? item in list)
        {
            result.Add(CopyValue(item));
        }

        return result;
    }

    /// <summary>What is copied of a component, or of a record in one.</summary>
    private sealed record Shape(FieldInfo[] Fields, bool IsRecordWithLinks);
}

using System.Collections;
using System.Reflection;

namespace Engine.Scenes;

/// <summary>
/// Copies a live part of the tree with all fields as they are now. Links to objects inside the part
/// lead into the copy; handlers, listeners and what runs are left behind.
/// </summary>
internal sealed class Copier
{
    private static readonly Dictionary<Type, FieldInfo[]> Fields = [];

    private readonly Dictionary<object, object> _copies = [];

    public static Node Copy(Node original, Node parent)
    {
        var copier = new Copier();
        Node copy = copier.CopyTree(original, parent);
        copier.CopyFields();
        copy.FinishCreation();
        return copy;
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        lock (Fields)
        {
            if (!Fields.TryGetValue(type, out FieldInfo[]? fields))
            {
                Fields[type] = fields = [.. Declared(type)];
            }

            return fields;
        }
    }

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
            copy.Attach(twin);
        }

        foreach (Node child in original.Children)
        {
            CopyTree(child, copy);
        }

        return copy;
    }

    private void CopyFields()
    {
        foreach ((object from, object to) in _copies)
        {
            if (from is not Component component)
            {
                continue;
            }

            foreach (FieldInfo field in FieldsOf(component.GetType()))
            {
                field.SetValue(to, CopyValue(field.GetValue(component)));
            }

            ((Component)to).Enabled = component.Enabled;
        }
    }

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

        if (value is IList list && (value is Array || (value.GetType().IsGenericType && value.GetType().GetGenericTypeDefinition() == typeof(List<>))))
        {
            return CopyList(list);
        }

        return value;
    }

    private IList CopyList(IList list)
    {
        if (list is Array array)
        {
            var copy = (Array)array.Clone();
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
}

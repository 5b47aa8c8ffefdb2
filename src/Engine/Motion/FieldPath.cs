/*
 * Resolves a dotted text by reflection to a property that can be read and written, on a node or
 * one of its components, and opens slots that get and set it. The constructor settles owner,
 * property and coordinate once, and throws if the property isn't found. Open binds delegates
 * straight to the property, while OpenNumber wraps whole numbers and single coordinates so that
 * they act as floats.
 */
using System.Numerics;
using System.Reflection;
using Engine.Scenes;
using Engine.Templates;

namespace Engine.Motion;

/// <summary>
/// Leads from an object to one of its values: "Position.Y", "Scale", "Active" of the object itself, or
/// "Sprite.Picture", "Label.Color" of a component.
/// </summary>
internal readonly struct FieldPath
{
    private readonly object _owner;
    private readonly PropertyInfo _property;
    private readonly string _part;

    /// <exception cref="FormatException">The object has no such value.</exception>
    public FieldPath(Node node, string field)
    {
        string[] names = field.Split('.');
        int next = 0;
        _owner = node;
        // A component goes before a property of the node with the same name. "Sprite.Alpha" moves
        // on to Alpha of the component; "Position.Y", where no component is called Position, stays
        // with the node and leaves "y" as the part.
        if (names.Length > 1 && Component(node, names[0]) is { } component)
        {
            _owner = component;
            next = 1;
        }

        _property = FieldTypes.Find(_owner.GetType(), names[next]) is { CanRead: true, CanWrite: true } property
            ? property
            : throw new FormatException($"{node.Name} has no value '{field}' that could be changed");
        _part = next + 1 < names.Length ? names[next + 1].ToLowerInvariant() : "";
    }

    /// <summary>The type of the value; a number for a single coordinate.</summary>
    public Type Type => IsNumber ? typeof(float) : _property.PropertyType;

    /// <summary>The value says where the object stands.</summary>
    public bool IsPlace => _owner is Node && _property.Name is nameof(Node.Position) or nameof(Node.WorldPosition);

    public bool NamesPicture => _property.GetCustomAttribute<NamesAttribute>() is { Kind: ContentKind.Picture };

    /// <summary>Without a coordinate a scale is one number, as a whole picture grows.</summary>
    public bool IsScale => _owner is Node && _property.Name == nameof(Node.Scale);

    private bool IsNumber => _property.PropertyType == typeof(float) || _property.PropertyType == typeof(int)
        || _part.Length > 0 || IsScale;

    /// <summary>
    /// T has to fit the property's own type, or CreateDelegate throws. Type reports float for an
    /// int or a coordinate as well, so those need OpenNumber.
    /// </summary>
    public Slot<T> Open<T>() => new(
        _property.GetMethod!.CreateDelegate<Func<T>>(_owner),
        _property.SetMethod!.CreateDelegate<Action<T>>(_owner));

    /// <exception cref="FormatException">The value is no number.</exception>
    public Slot<float> OpenNumber()
    {
        if (_part.Length > 0 || IsScale)
        {
            return OpenCoordinate();
        }

        if (_property.PropertyType == typeof(int))
        {
            Slot<int> whole = Open<int>();
            // Round takes halves to the even number: 2.5 is stored as 2 and 3.5 as 4.
            return new Slot<float>(() => whole.Value, value => whole.Value = (int)MathF.Round(value));
        }

        return _property.PropertyType == typeof(float)
            ? Open<float>()
            : throw new FormatException($"{_property.DeclaringType!.Name}.{_property.Name} is no number");
    }

    private static Component? Component(Node node, string name)
    {
        foreach (Component component in node.Components)
        {
            // Base types count too, so a component can be addressed by the name of a class it
            // derives from; the first match in the node's order wins.
            for (Type? type = component.GetType(); type is not null; type = type.BaseType)
            {
                if (type.Name.Equals(name, StringComparison.OrdinalIgnoreCase))
                {
                    return component;
                }
            }
        }

        return null;
    }

    private Slot<float> OpenCoordinate()
    {
        int axis = _part switch
        {
            "x" or "" => 0,
            "y" => 1,
            "z" => 2,
            _ => throw new FormatException($"'{_part}' is no coordinate"),
        };
        if (_property.PropertyType == typeof(Vector2) && axis < 2)
        {
            Slot<Vector2> flat = Open<Vector2>();
            // The property hands out a copy of the vector, so a write reads it anew, changes one
            // axis and sets it whole; the other axis keeps its current value.
            return new Slot<float>(() => flat.Value[axis], value => flat.Value = flat.Value.WithElement(axis, value));
        }

        if (_property.PropertyType != typeof(Vector3))
        {
            throw new FormatException($"{_property.DeclaringType!.Name}.{_property.Name} has no such coordinate");
        }

        Slot<Vector3> place = Open<Vector3>();
        // A scale without a coordinate reads X but writes X and Y and keeps Z: writing 2 to (1, 3,
        // 5) gives (2, 2, 5).
        return _part.Length == 0
            ? new Slot<float>(() => place.Value.X, value => place.Value = new Vector3(value, value, place.Value.Z))
            : new Slot<float>(() => place.Value[axis], value => place.Value = place.Value.WithElement(axis, value));
    }
}

/*
 * Turns a parsed template into a tree of nodes with components, in two passes. Fill walks the
 * template, first laying down the shared part an object is made from and then its own fields,
 * components and children on top. Fields that link to nodes or components are only collected in
 * _links on the way and are resolved by Build once the whole tree stands. Nearly every step runs
 * through Guarded, which turns an exception into a report with file and line and lets the rest go
 * on.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Engine.Scenes;

namespace Engine.Templates;

/// <summary>
/// Makes objects from a template. What it can't understand it reports and leaves out, so that one bad
/// line costs a field and not the window.
/// </summary>
internal sealed class TemplateBuilder(TemplateStore store, Action<TemplateException> report)
{
    /// <summary>
    /// Links put off until the tree is complete. The list is never emptied, so a builder serves for
    /// one Build only; the store makes a new one each time.
    /// </summary>
    private readonly List<(object Owner, PropertyInfo Property, TemplateField Field, Node Near, Node Root, string File)> _links = [];

    public Node Build(string path, TemplateObject template, Node parent)
    {
        Node node = parent.Scene.Create(template.Name, parent);
        Fill(node, template, path, node, [path]);
        // Only now can a link find an object that stands further down in the template. The links
        // are set before FinishCreation, so they are in place when it runs.
        foreach (var link in _links)
        {
            Guarded(link.File, link.Field.Line, () => SetLink(link.Owner, link.Property, link.Field, link.Near, link.Root));
        }

        node.FinishCreation();
        return node;
    }

    private void Fill(Node node, TemplateObject template, string file, Node root, string[] path)
    {
        // The part comes first so that what the object says itself overrides it.
        if (template.Part.Length > 0)
        {
            FillFromPart(node, template, file, path);
        }

        foreach (TemplateField field in template.Fields)
        {
            Guarded(file, field.Line, () => Place(node, field));
        }

        foreach (TemplateBlock component in template.Components)
        {
            Guarded(file, component.Line, () => AddComponent(node, component, file, root));
        }

        foreach (TemplateObject child in template.Children)
        {
            if (!child.Changes)
            {
                Fill(node.AddChild(child.Name), child, file, root, path);
            }
            else if (node.Find(child.Name) is { } existing)
            {
                Fill(existing, child, file, root, path);
            }
            else
            {
                // The fields, components and children below this entry are dropped with it.
                report(new TemplateException(file, child.Line, $"there is no '{child.Name}' here that could be changed"));
            }
        }
    }

    private void FillFromPart(Node node, TemplateObject template, string file, string[] path)
    {
        string part = store.PartPath(template.Part);
        // The path holds the templates being filled from the outermost inwards, so a part is
        // refused only inside itself; two siblings may use the same one. If Parts/A has a child
        // made from A, that child is created but stays without the part's content.
        if (path.Contains(part))
        {
            report(new TemplateException(file, template.Line, $"the part '{template.Part}' contains itself"));
        }
        else if (store.Find(part, out TemplateException? damage) is { } found)
        {
            // Inside the part, problems carry the part's path as their file, and links search from
            // this node as their root, not from the outer template's.
            Fill(node, found, part, node, [.. path, part]);
        }
        else
        {
            report(damage ?? new TemplateException(file, template.Line, $"there is no part '{template.Part}'"));
        }
    }

    private void AddComponent(Node node, TemplateBlock block, string file, Node root)
    {
        Type type = store.Types.Find(block.Name) ?? throw new FormatException($"there is no component '{block.Name}'");
        // A component of exactly this class, perhaps from the part, is reused, so "+ Button
        // sound=Button" changes the part's Button and adds no second one. A subclass doesn't
        // count.
        Component? component = node.Components.FirstOrDefault(present => present.GetType() == type);
        if (component is null)
        {
            component = (Component)Activator.CreateInstance(type, nonPublic: true)!;
            node.Attach(component);
        }

        // Also told for a reused component, so a listener that keeps one place for each ends up
        // with the last template line that names it.
        store.Placed?.Invoke(component, file, block.Line);
        FillBlock(component, block, file, node, root);
    }

    private void FillBlock(object target, TemplateBlock block, string file, Node near, Node root)
    {
        foreach (TemplateField field in block.Fields)
        {
            Guarded(file, field.Line, () => SetField(target, field, file, near, root));
        }

        foreach (TemplateBlock item in block.Items)
        {
            Guarded(file, item.Line, () => AddItem(target, item, file, near, root));
        }
    }

    /// <summary>A new record in a list, or the fields of a record that stands alone.</summary>
    private void AddItem(object target, TemplateBlock block, string file, Node near, Node root)
    {
        // A property that is null counts as having no records. Value types are refused because the
        // getter gives a boxed copy, and filling that would change nothing in the owner.
        object record = FieldTypes.Find(target.GetType(), block.Name)?.GetValue(target) switch
        {
            IList list when list.GetType().IsGenericType => Append(list),
            { } value when value is not (string or ValueType or Node or Component) => value,
            _ => throw new FormatException($"{target.GetType().Name} has no records '{block.Name}'"),
        };
        FillBlock(record, block, file, near, root);
    }

    private static object Append(IList list)
    {
        object item = Activator.CreateInstance(list.GetType().GetGenericArguments()[0])!;
        // The item joins the list before its fields are set, so it must be a class; if a field
        // fails, the item stays with its other fields.
        list.Add(item);
        return item;
    }

    private void SetField(object target, TemplateField field, string file, Node near, Node root)
    {
        PropertyInfo property = FieldTypes.Find(target.GetType(), field.Name)
            ?? throw new FormatException($"{target.GetType().Name} has no field '{field.Name}'");
        if (!property.CanWrite)
        {
            throw new FormatException($"the field '{field.Name}' of {target.GetType().Name} can't be written");
        }

        // The object named may not exist yet, so the link waits for the end of Build.
        if (property.PropertyType == typeof(Node) || property.PropertyType.IsSubclassOf(typeof(Component)))
        {
            _links.Add((target, property, field, near, root, file));
            return;
        }

        // An unknown name throws here, before the assignment, and the property keeps the value it
        // had.
        store.CheckName(property, field.Value);
        Assign(target, property, FieldTypes.Parse(property.PropertyType, field.Value));
    }

    /// <summary>
    /// Without the flag, an error in a setter would arrive wrapped, and the report would show the
    /// wrapper's message in place of the setter's.
    /// </summary>
    private static void Assign(object target, PropertyInfo property, object value) =>
        property.SetValue(target, value, BindingFlags.DoNotWrapExceptions, null, null, null);

    /// <summary>The nearest object of that name: below the owner, then in the template that says it.</summary>
    private static void SetLink(object owner, PropertyInfo property, TemplateField field, Node near, Node root)
    {
        // "." is the owner's own node. Find is tried on both nodes first, and the root's own name
        // is compared last.
        Node target = field.Value == "." ? near : near.Find(field.Value) ?? root.Find(field.Value) ?? (root.Name == field.Value ? root : null)
            ?? throw new FormatException($"there is no object '{field.Value}' to link to");
        object? value = property.PropertyType == typeof(Node)
            ? target
            : target.Components.FirstOrDefault(property.PropertyType.IsInstanceOfType);
        Assign(owner, property, value ?? throw new FormatException($"'{field.Value}' has no {property.PropertyType.Name}"));
    }

    private static void Place(Node node, TemplateField field)
    {
        switch (field.Name)
        {
            case "at":
                // Two numbers keep the present depth, so "at=260,400" on a part's object moves it
                // without changing its Z.
                node.Position = FieldTypes.ParseVector3(field.Value, node.Position.Z);
                break;
            case "scale":
                // One number scales all three axes: 0.8 gives (0.8, 0.8, 0.8), while "2,1" gives
                // (2, 1, 1).
                node.Scale = field.Value.Contains(',')
                    ? FieldTypes.ParseVector3(field.Value, 1)
                    : new Vector3(float.Parse(field.Value, CultureInfo.InvariantCulture));
                break;
            case "angle":
                node.Angle = float.Parse(field.Value, CultureInfo.InvariantCulture);
                break;
            case "angles":
                node.Angles = FieldTypes.ParseVector3(field.Value, 0);
                break;
            case "off":
                // The reader gives a bare "off" the value "true"; "off=false" switches on an
                // object that a part had switched off.
                node.Active = !bool.Parse(field.Value);
                break;
            default:
                throw new FormatException($"an object has no field '{field.Name}'; it has at, scale, angle, angles and off");
        }
    }

    private void Guarded(string file, int line, Action work)
    {
        try
        {
            work();
        }
        catch (Exception exception)
        {
            // Guarded calls nest: a bad field is caught at its own line, so the component around
            // it goes on and isn't reported as well.
            report(new TemplateException(file, line, exception.Message));
        }
    }
}

using System.Reflection;

namespace Game.Config;

/// <summary>Some values of the save that end together. Each is a field or a property of the derived class, and needs no other mention.</summary>
public abstract class SavedGroup
{
    public void Clear()
    {
        foreach (FieldInfo field in GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            (field.GetValue(this) as SavedEntry)?.Delete();
        }
    }
}

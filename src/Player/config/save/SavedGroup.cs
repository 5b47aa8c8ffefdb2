using System.Reflection;

namespace Game.Config;

/// <summary>Some values of the save that end together: all that a field or an automatic property of the derived class holds. None needs another mention.</summary>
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

namespace Engine.Motion;

/// <summary>A value of an object that was found by its name, read and written without reflection and without garbage.</summary>
internal sealed class Slot<T>(Func<T> get, Action<T> set)
{
    public T Value
    {
        get => get();
        set => set(value);
    }
}

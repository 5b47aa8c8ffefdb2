using Foundation;

namespace Engine.Motion;

/// <summary>
/// Who is told when something has ended. May be changed at any moment, also from inside a call: what is
/// added then hears of the next end, what is taken out isn't called any more.
/// </summary>
public sealed class Listeners
{
    private readonly List<Listener> _list = [];
    private long _lastId;

    public void Add(Action action) => _list.Add(new Listener(++_lastId, action, Once: false));

    /// <summary>Is called a single time and then forgotten.</summary>
    public void AddOnce(Action action) => _list.Add(new Listener(++_lastId, action, Once: true));

    /// <summary>Takes the place of all others.</summary>
    public void Set(Action action)
    {
        Clear();
        Add(action);
    }

    public void Clear() => _list.Clear();

    internal void Call(string what)
    {
        long last = _lastId;
        long called = 0;
        for (int i = FindAfter(0); i < _list.Count && _list[i].Id <= last; i = FindAfter(called))
        {
            Listener listener = _list[i];
            called = listener.Id;
            if (listener.Once)
            {
                _list.RemoveAt(i);
            }

            Guard.Run(what, listener.Action);
        }
    }

    /// <summary>Ids grow along the list, so the next one can be found again after any change.</summary>
    private int FindAfter(long id)
    {
        int i = 0;
        while (i < _list.Count && _list[i].Id <= id)
        {
            i++;
        }

        return i;
    }

    private readonly record struct Listener(long Id, Action Action, bool Once);
}

namespace Game.OutOfReach;

/// <summary>
/// A pool for what is no object of the scene. It hands out by name a free one, else the clone of a known one, and
/// loads only when it has neither.
/// </summary>
public sealed class ReuseableResManager<T>
    where T : ReuseableRes, new()
{
    private readonly Dictionary<string, HashSet<T>> _known = [];
    private readonly Dictionary<string, HashSet<T>> _free = [];
    private double _keepTime = 20;

    private static double Now => GameClock.Current.RealTime;

    /// <summary>False when it was there already.</summary>
    public static bool PutResToDictionary(T res, Dictionary<string, HashSet<T>> map)
    {
        map.TryAdd(res.Name, []);
        return map[res.Name].Add(res);
    }

    /// <summary>Seconds after it was added for which one is handed out again. Later it is only cloned.</summary>
    public void SetKeepResTime(float keepTime) => _keepTime = keepTime;

    /// <summary>A clone or a newly loaded one isn't known before <see cref="AddLoadedRes"/>.</summary>
    public T? LoadRes(string resName)
    {
        if (_free.GetValueOrDefault(resName)?.FirstOrDefault() is { } free)
        {
            _free[resName].Remove(free);
            free.bFree = false;
            return free;
        }

        if (_known.GetValueOrDefault(resName)?.FirstOrDefault() is { } known)
        {
            return (T?)known.Clone();
        }

        var loaded = new T { Name = resName };
        loaded.LoadRes();
        return loaded;
    }

    public void AddLoadedRes(T? res)
    {
        if (res is not null)
        {
            res.freeStateStartTime = Now;
            PutResToDictionary(res, _known);
            FreeRes(res);
        }
    }

    /// <summary>False when it was free already.</summary>
    public bool FreeRes(T res)
    {
        res.bFree = true;
        return PutResToDictionary(res, _free);
    }

    public void Update()
    {
        foreach (T used in _known.Values.SelectMany(all => all).Where(res => !res.bFree).ToList())
        {
            used.Update();
            if (used.IsFinish())
            {
                FreeRes(used);
            }
        }

        foreach (HashSet<T> free in _free.Values)
        {
            free.RemoveWhere(res => res.freeStateStartTime + _keepTime < Now);
        }
    }

    public void Clear()
    {
        _known.Clear();
        _free.Clear();
    }
}

using Engine.Scenes;
using Foundation;
using Game.App;

namespace Game.OutOfReach;

/// <summary>A component of which a game has exactly one: the one in the scene, or one that is made when it is first asked for.</summary>
public abstract class MBSingleton<T> : Component
    where T : MBSingleton<T>, new()
{
    /// <summary>None once it was destroyed, which only the end of the game does. One that is set beside the first is destroyed.</summary>
    public static T? Instance
    {
        get
        {
            T instance = Only<T>.GetOrCreate(FindOrCreate);
            if (instance.Destroyed)
            {
                Log.Warning("[Singleton] Already destroyed, and not made again", ("type", typeof(T).Name));
                return null;
            }

            return instance;
        }

        set
        {
            if (value is not null && Only<T>.GetOrCreate(() => value) != value)
            {
                value.Node.Destroy();
            }
        }
    }

    private static T FindOrCreate()
    {
        Scene scene = BaseApplication.BaseSingleton.Scene;
        List<T> found = scene.Root.AllBelow<T>();
        switch (found)
        {
            case []:
                Log.Info("[Singleton] Needed, and so created", ("type", typeof(T).Name));
                return scene.Create(typeof(T).FullName!).Add<T>();
            case [T only]:
                Log.Info($"[Singleton] Using instance already created: {only.Node.Name}");
                return only;
            default:
                Log.Error("[Singleton] Something went really wrong  - there should never be more than 1 singleton! Reopening the scene might fix it.");
                return found[0];
        }
    }
}

using Engine.Scenes;
using Game.App;

namespace Game.OutOfReach;

/// <summary>The publisher's managers: found in the scene or made when asked for, and again after they were destroyed.</summary>
public abstract class SingletonMono<T> : Component
    where T : SingletonMono<T>, new()
{
    public static T Instance
    {
        get
        {
            if (Only<T>.Instance is { Destroyed: true })
            {
                Only<T>.Clear();
            }

            return Only<T>.GetOrCreate(static () =>
            {
                Scene scene = BaseApplication.BaseSingleton.Scene;
                return scene.Root.GetBelow<T>() ?? scene.Create($"[@{typeof(T).Name}]").Add<T>();
            });
        }
    }
}

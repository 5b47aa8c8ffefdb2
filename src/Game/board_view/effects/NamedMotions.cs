/*
 * Walks the tree below one node at construction and keeps what it finds in two dictionaries, so
 * that a later lookup by name costs no search. FlyEffectManager builds it from its CurvesManager
 * object and reads both dictionaries; a component added below the node afterwards isn't found.
 */
using Engine.Scenes;
using Foundation;

namespace Game.BoardView;

/// <summary>The curves and attachments below an object, by names in which case doesn't matter.</summary>
internal sealed class NamedMotions(Node curveManager)
{
    /// <summary>
    /// GetFlyEffectParameters falls back to this name, and returns null if no curve bears it
    /// either.
    /// </summary>
    public const string DefaultCurve = "default";

    public Dictionary<string, FlyEffectAnimationParameter> Curves { get; } =
        Register<FlyEffectAnimationParameter>(curveManager, "AnimationCurves", "CurveName", static curve => curve.CurveName);

    public Dictionary<string, TweenAttchmentParameter> Attachments { get; } =
        Register<TweenAttchmentParameter>(curveManager, "AttachmentCurves", "attachName", static attachment => attachment.AttachName);

    private static Dictionary<string, T> Register<T>(Node curveManager, string part, string field, Func<T, string> nameOf)
        where T : Component
    {
        List<T> all = curveManager.AllBelow<T>();
        var byName = new Dictionary<string, T>(StringComparer.OrdinalIgnoreCase);
        foreach (T motion in all)
        {
            string name = nameOf(motion);
            // An unnamed motion is only logged and still goes in under its empty name, so a second
            // one is reported as a duplicate too.
            if (name.Length == 0)
            {
                Log.Error($"物件 CurvesManager/{part} 中有动画的{field}未设定!");
            }

            // The first one found keeps the name; later ones are logged and left out. Names that
            // differ only in case collide here.
            if (!byName.TryAdd(name, motion))
            {
                Log.Error($"物件 CurvesManager/{part} 中有重复的动画配置! {name}");
            }
        }

        return byName;
    }
}

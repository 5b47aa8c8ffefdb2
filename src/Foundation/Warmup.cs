using System.Reflection;
using System.Runtime.CompilerServices;

namespace Foundation;

/// <summary>
/// Even code that was compiled ahead of time is looked up, and has its types loaded, when it first runs. For a window
/// with all its parts that takes longer than a tick, so a worker does it before.
/// </summary>
public static class Warmup
{
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>Runs nothing of it.</summary>
    public static void Prepare(Assembly assembly)
    {
        foreach (Type type in assembly.GetTypes())
        {
            Prepare(type.GetConstructors(Own));
            Prepare(type.GetMethods(Own));
        }
    }

    private static void Prepare(MethodBase[] methods)
    {
        foreach (MethodBase method in methods)
        {
            bool isForeign = method.MethodImplementationFlags.HasFlag(MethodImplAttributes.Runtime) || method.Attributes.HasFlag(MethodAttributes.PinvokeImpl);
            if (!isForeign && !method.IsAbstract && !method.ContainsGenericParameters)
            {
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
            }
        }
    }
}

using System.Reflection;
using System.Runtime.Loader;

namespace Tests.Shared;

/// <summary>Loads the game, or only its rules, a second time, with a save, a clock and a login of its own. So two games can be open at once, as on two machines.</summary>
internal sealed class OtherMachine : AssemblyLoadContext
{
    private readonly AssemblyDependencyResolver _resolver = new(typeof(OtherMachine).Assembly.Location);

    /// <summary>Makes there what has this name here. Only what the runtime itself knows can be handed over.</summary>
    public static object Make<T>(params object[] arguments) =>
        Activator.CreateInstance(new OtherMachine().LoadFromAssemblyName(typeof(T).Assembly.GetName()).GetType(typeof(T).FullName!)!, arguments)!;

    protected override Assembly? Load(AssemblyName assemblyName) =>
        _resolver.ResolveAssemblyToPath(assemblyName) is { } path ? LoadFromAssemblyPath(path) : null;

    protected override nint LoadUnmanagedDll(string unmanagedDllName) =>
        _resolver.ResolveUnmanagedDllToPath(unmanagedDllName) is { } path ? LoadUnmanagedDllFromPath(path) : 0;
}

using System.Runtime.CompilerServices;
using Game.Config;

namespace Player.Tests;

/// <summary>Where each <see cref="Life"/> finds its tables and texts.</summary>
internal static class Content
{
    [ModuleInitializer]
    public static void Find() => ConfigFiles.ContentFolder = Repository.PathOf("content");
}

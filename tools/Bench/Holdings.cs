using Engine.Drawing;
using Engine.Scenes;

namespace Tools.Bench;

/// <summary>What a running game holds, in megabytes: all objects that are alive, and the pages on the graphics card.</summary>
internal readonly record struct Holdings(double Objects, double Pictures)
{
    private const double Megabyte = 1e6;

    public double Total => Objects + Pictures;

    public static Holdings Of(Scene scene)
    {
        PageTable pages = scene.Services.Pages;
        double pictures = pages.Held.Sum(page => (double)pages.BytesOf(page));
        return new Holdings(GC.GetTotalMemory(forceFullCollection: true) / Megabyte, pictures / Megabyte);
    }

    public override string ToString() => $"{Objects:0.0} MB of objects and {Pictures:0} MB of pictures";
}

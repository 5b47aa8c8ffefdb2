/*
 * Logs one warning with values of many kinds through a JsonLog and compares the whole line,
 * including a repeated key, a NaN written as text and a node written as its name.
 */
using System.Text;
using Engine.Scripts;
using Foundation;

namespace Engine.Tests.Scripts;

public sealed class JsonLogTests
{
    [Fact]
    public void AnythingCanBeLogged()
    {
        var stream = new MemoryStream();
        var test = new TestScene();
        test.Tick(3);
        using (new JsonLog(stream, test.Scene.Clock))
        {
            Log.Warning("JsonLogTests", ("half", 0.5f), ("nothing", null), ("endless", float.NaN), ("level", LogLevel.Error), ("object", test.Root.AddChild("Näh")), ("list", new[] { 1, 2 }));
        }

        // Disposing the log comes first; a MemoryStream gives its bytes even when closed.
        string line = Encoding.UTF8.GetString(stream.ToArray()).Split('\n').Single(line => line.Contains("JsonLogTests"));
        Assert.Equal("""{"tick":3,"level":"warning","event":"JsonLogTests","half":0.5,"nothing":null,"endless":"NaN","level":"Error","object":"Näh","list":[1,2]}""", line);
    }
}

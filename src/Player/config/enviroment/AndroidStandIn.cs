using Foundation;

namespace Game.Config;

/// <summary>Takes the calls that only an Android phone could answer, and logs them. On another platform they aren't made.</summary>
public static class AndroidStandIn
{
    public static void Call(string method, params string[] arguments)
    {
        if (GameEnviroment.Instance.Platform == DevicePlatform.Android)
        {
            Log.Info("Android call", ("method", method), ("arguments", string.Join(", ", arguments)));
        }
    }
}

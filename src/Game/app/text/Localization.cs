namespace Game.App;

/// <summary>The texts of the game in the player's language, by key. Labels follow a key by themselves.</summary>
public static class Localization
{
    public static string Get(string key) => BaseApplication.BaseSingleton.Scene.Services.Texts.Get(key);

    /// <summary>For what operators write: words that are no key stay as they are.</summary>
    public static string GetOrKeep(string words) => BaseApplication.BaseSingleton.Scene.Services.Texts.Has(words) ? Get(words) : words;

    /// <summary>With values in place of "{0}", "{1}" and so on.</summary>
    public static string Get(string key, params object?[] values) =>
        BaseApplication.BaseSingleton.Scene.Services.Texts.Format(key, values);
}

using Foundation;

namespace Game.App;

/// <summary>The texts of the game in the player's language, by key. Labels follow a key by themselves.</summary>
public static class Localization
{
    public static string Get(string key) => Only<Texts>.Needed.Get(key);

    /// <summary>For what operators write: words that are no key stay as they are.</summary>
    public static string GetOrKeep(string words) => Only<Texts>.Needed.Has(words) ? Get(words) : words;

    /// <summary>With values in place of "{0}", "{1}" and so on.</summary>
    public static string Get(string key, params object?[] values) =>
        Only<Texts>.Needed.Format(key, values);
}

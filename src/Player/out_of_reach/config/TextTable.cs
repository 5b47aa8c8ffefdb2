using Game.Config;

namespace Game.OutOfReach;

/// <summary>
/// Texts by key that are merged from configuration files at run time, beside those of the engine's text
/// files. What was there first stays.
/// </summary>
public sealed class TextTable
{
    private readonly ConfigOperator _textConfig = new();

    public TextTable() => Only<TextTable>.Set(this);

    public static TextTable? Singleton => Only<TextTable>.Instance;

    public string GetString(string key) => _textConfig.GetStringValue(key);

    public void Write(string name, string value) => _textConfig.Write(name, value);

    public void AddTextMap(string fileName) => _textConfig.Read(ConfigFiles.Find(fileName) ?? "", clearExist: false);

    /// <summary>The rows of a table.</summary>
    public List<string[]> GetList(string fileName) => ConfigOperator.ReadTextTable(ConfigFiles.Find(fileName) ?? "");

    public void Clear() => _textConfig.Dispose();
}

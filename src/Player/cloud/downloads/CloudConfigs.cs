using System.Text.Json.Nodes;

namespace Game.Cloud;

/// <summary>A package of tables that stand before the built-in ones. Its keys say whom it is for, its body holds the files.</summary>
public sealed class CloudConfigs
{
    private readonly CloudObject _data;

    /// <exception cref="FormatException">One of its versions is no number.</exception>
    public CloudConfigs(CloudObject data)
    {
        _data = data;
        Refresh();
    }

    public int ConfigVersion { get; private set; }

    public int ConfigGameMinVersion { get; private set; }

    public int ConfigGameMaxVersion { get; private set; }

    /// <summary>Empty for every channel that has no package of its own.</summary>
    public string? ChannelName { get; private set; }

    public List<ConfigFileItem> ConfigFiles { get; private set; } = [];

    public void Refresh()
    {
        ConfigVersion = _data.Get<int>(nameof(ConfigVersion));
        ConfigGameMinVersion = _data.Get<int>(nameof(ConfigGameMinVersion));
        ConfigGameMaxVersion = _data.Get<int>(nameof(ConfigGameMaxVersion));
        ChannelName = _data.Get<string>(nameof(ChannelName));
    }

    public bool IsFor(int client, string channel) => ConfigGameMinVersion <= client && client <= ConfigGameMaxVersion && ChannelName == channel;

    /// <summary>Its tables belong together: with one file that can't be read, it has failed.</summary>
    public void DownLoadBody(Action callback, Action? onError = null) => _data.Body.DownLoadText((_, text, state) =>
        (state.ResponseSuccess && TryTake(OperatorData.Unpack(nameof(CloudConfigs), text)) ? callback : onError)?.Invoke());

    private bool TryTake(JsonNode? body)
    {
        var entries = (body as JsonObject)?[nameof(ConfigFiles)] as JsonArray;
        List<ConfigFileItem> files = OperatorData.ListOf<ConfigFileItem>(entries).FindAll(static file => file is { FileName.Length: > 0, Content: not null });
        if (files.Count != entries?.Count)
        {
            OperatorData.Drop($"package {ConfigVersion}", "its files can't be read");
            return false;
        }

        ConfigFiles = files;
        return true;
    }
}

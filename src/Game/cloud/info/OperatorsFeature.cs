using System.Collections;
using System.Text.Json.Nodes;
using Engine.Scripts;
using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>What scripts can read of the operators' word: notices, versions, tables and files.</summary>
internal sealed class OperatorsFeature : Feature
{
    public override string? Moving => Only<NetResourceManager>.Instance is { IsDownloading: true } ? "a download" : null;

    public override void AddTo(Dump dump)
    {
        dump.Add("notices", static () => new JsonObject
        {
            ["held"] = CloudStore.Instance?.LocalNotice.Count,
            ["unread"] = CloudStore.Instance?.LocalNotice.Count(notice => !notice.IsRead),
        });
        dump.Add("newVersion", static () => new JsonObject
        {
            ["number"] = DB.GetString("NewVersion"),
            ["forced"] = AnnouncedVersion.IsForced,
            ["banned"] = AnnouncedVersion.IsBanned,
        });
        dump.Add("downloads", static () => new JsonObject
        {
            ["finished"] = GlobalVars.DownloadConfigFinished,
            ["package"] = CloudConfig.Version,
            ["tables"] = string.Join(',', CloudConfig.LocalMap.Keys.Order(StringComparer.Ordinal)),
            ["resources"] = CloudConfig.ResourcesVersion,
        });
    }

    public override void AddTo(Script script, InputCommands hand) => script.Add("picture", ShowPicture);

    public override void Check(ConfigCheck check) => _ = new NetResourceTable();

    private static IEnumerator ShowPicture(ScriptLine line)
    {
        Sprite sprite = Windows.Front?.GetChildComponentIfExist<Sprite>(line.Word(2)) ?? throw new ScriptException($"the pop-up has no sprite '{line.Word(2)}'");
        bool shown = false;
        NetResourceManager.Singleton.LoadNetImage(sprite, line.Word(1), () => shown = true);
        return GameCommands.Until(line, 3, () => shown, () => "it hasn't been downloaded, or is no picture");
    }
}

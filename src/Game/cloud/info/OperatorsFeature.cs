using System.Collections;
using System.Text.Json.Nodes;
using Engine.Scripts;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Map;

namespace Game.Cloud;

/// <summary>What scripts can read of the operators' word: notices, versions, tables and files.</summary>
internal sealed class OperatorsFeature : Feature
{
    public override string? Moving => Only<NetResourceManager>.Instance is { IsDownloading: true } ? "a download" : null;

    public override void Listen()
    {
        News.Listen<OperatorsNews>(Show);
        News.Listen<TablesSettled>(Show);
    }

    public override void AddTo(Dump dump)
    {
        dump.Add("notices", static () => new JsonObject
        {
            ["held"] = CloudStore.Instance?.LocalNotice.Count,
            ["unread"] = CloudStore.Instance?.LocalNotice.Count(notice => !notice.IsRead),
        });
        dump.Add("newVersion", static () => new JsonObject
        {
            ["number"] = AnnouncedVersion.SavedNumber.Value,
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

    /// <summary>The map and the end of the login ask for notices and versions themselves, but either may have come first.</summary>
    private static void Show(OperatorsNews news)
    {
        switch (news)
        {
            case OperatorsNews.Fetched:
                if (Only<MapController>.Instance is { bActive: true })
                {
                    MapPopManager.PopNewVersion();
                }

                if (CloudStore.IsLoggedIn)
                {
                    MapPopManager.PopNewNotice();
                }

                break;
            case OperatorsNews.Banned:
                UIMessageBox.Show(Localization.Get("VersionExpired"), issub: true, BaseApplication.BaseSingleton.Quit);
                break;
        }
    }

    private static void Show(TablesSettled news)
    {
        if (news.HaveNewLessons)
        {
            FtueManager.SetNeedReload();
            Only<FtueManager>.Instance?.InitFtue();
        }

        NetResourceManager.Singleton.StartDownload();
    }

    private static IEnumerator ShowPicture(ScriptLine line)
    {
        Sprite sprite = Windows.Front?.GetChildComponentIfExist<Sprite>(line.Word(2)) ?? throw new ScriptException($"the pop-up has no sprite '{line.Word(2)}'");
        bool shown = false;
        NetResourceManager.Singleton.LoadNetImage(sprite, line.Word(1), () => shown = true);
        return GameCommands.Until(line, 3, () => shown, () => "it hasn't been downloaded, or is no picture");
    }
}

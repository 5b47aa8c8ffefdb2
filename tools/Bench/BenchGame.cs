using Engine;
using Engine.Device;
using Engine.Drawing;
using Engine.Fonts;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Sound;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.IngameUi;
using Game.Rewards;

namespace Tools.Bench;

/// <summary>
/// The game that is measured, with a <see cref="JourneySave"/>. Lines of a script bring it to where a figure is taken;
/// their hand acts between the ticks, and so is never measured along.
/// </summary>
internal sealed class BenchGame : IDisposable
{
    private readonly Queue<string> _lines = [];
    private readonly ScriptedRun _run;
    private readonly Action _hand;
    private JourneySave? _ownSave;
    private bool _isHandIdle;

    public BenchGame(Services services, string save)
    {
        _run = new ScriptedRun(new ScriptedRunOptions { Script = "", SaveFolder = save, Driver = NextLine }, services, new NoWindow(services.Screen));
        _hand = _run.Loop.Input!;
        _run.Loop.Input = null;
        Renderer = new Renderer(Scene);
        Step = Tick;
    }

    public Scene Scene => _run.Scene;

    public Renderer Renderer { get; }

    /// <summary>How time goes on: a <see cref="Tick"/>, and whatever is done around it.</summary>
    public Action Step { get; set; }

    /// <summary>Without a window, with nothing over the map and every event running.</summary>
    public static BenchGame OnMap(Player player)
    {
        var save = new JourneySave(player);
        var game = new BenchGame(CreateServices(player, new Workers(inPlace: true), new DesignScreen(), new PageTable()), save.Folder) { _ownSave = save };
        game.EnterMap(player);
        return game;
    }

    public static Services CreateServices(Player player, Workers workers, DesignScreen screen, PageTable pages)
    {
        var clock = new ScriptedClock(player.Today);
        return new Services
        {
            Clock = clock,
            Workers = workers,
            Screen = screen,
            Pages = pages,
            Pictures = PictureTable.Load("build/art"),
            Fonts = FontTable.Load("content/fonts.txt", "build/fonts"),
            Texts = Texts.Load("content/Texts"),
            Sounds = new SoundPlayer(new SilentSoundDevice(), clock, "build/sound"),
        };
    }

    /// <summary>Some invitations come only when the cloud has answered.</summary>
    public void EnterMap(Player player)
    {
        Do("enter map", "until cloud");

        // By itself an offer comes only after a stage.
        GiftBagManager.Instance!.PopGift(GiftBagManager.PopPos.Login, null, fromHud: true);
        Do("wait 2", "enter map");
        if (Array.FindAll(player.Buttons, button => HudManager.Instance.GetHudTransform(button) is not { ActiveInTree: true }) is [_, ..] missing)
        {
            throw new InvalidOperationException($"The HUD doesn't show {string.Join(", ", missing)}");
        }
    }

    /// <exception cref="InvalidOperationException">A line can't be done, or an error was logged.</exception>
    public void Do(params string[] lines)
    {
        Array.ForEach(lines, _lines.Enqueue);
        for (_isHandIdle = false; !_isHandIdle && !_run.Ended; Step())
        {
            _hand();
        }

        if (_run.Ended)
        {
            throw new InvalidOperationException(_run.Failure);
        }
    }

    public void Tick()
    {
        _run.Loop.Tick();
        Renderer.Compose(0.5f);
    }

    /// <returns>The bytes that a tick and its picture have left behind.</returns>
    public double Play()
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        Step();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <returns>The same for each tick.</returns>
    public double[] Play(double seconds) => [.. Enumerable.Range(0, Ticks.FromSeconds(seconds)).Select(_ => Play())];

    public void Dispose()
    {
        _run.Dispose();
        _ownSave?.Dispose();
    }

    /// <summary>A script without a further line would end.</summary>
    private string NextLine()
    {
        _isHandIdle = !_lines.TryDequeue(out string? line);
        return line ?? "wait 0.02";
    }
}

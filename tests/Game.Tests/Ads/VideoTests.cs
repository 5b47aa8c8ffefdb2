using Engine.Sound;
using Game.App;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Ads;

public sealed class VideoTests : HeadlessGame
{
    private int _paid;

    private static IAdsAdapter Ads => GlobalVars.Ads!;

    [Fact]
    public void AVideoPaysOnceAfterFiveSecondsAndOnlyTheLatestRequest()
    {
        StartAtTitle();
        Ads.ShowVideo(() => _paid += 100, "");
        Play(1);
        Ads.ShowGiftAd(() => _paid++, "");
        // The second request doesn't start the five seconds anew. At 4.98 seconds from the first
        // one nothing is paid, and at 5.04 the second callback alone pays, 1 and not 100.
        Play(3.98);
        Assert.Equal(0, _paid);
        Play(0.06);
        Assert.Equal(1, _paid);

        // A video that fails must close its window as well, and leaves _paid as it was.
        NextAnswer<AdAnswer>.Order(AdAnswer.Fail);
        Ads.ShowVideo(() => _paid += 100, "");
        Play(6);
        Assert.Equal((1, false), (_paid, Windows.IsVisible<UIVideo>()));
    }

    [Fact]
    public void AVideoAskedForWhileTheLastStillFadesPlaysInFull()
    {
        StartAtTitle();
        // The reward of the first video asks for the next, just as the first window begins to
        // fade.
        Ads.ShowVideo(() => Ads.ShowVideo(() => _paid++, ""), "");
        Play(9.9);
        // At 9.9 seconds the second film must still be running, with its picture alone on the
        // screen. It pays at about 5 + 5 = 10.
        Assert.Equal((0, UIWindowStateEnum.Show), (_paid, Windows.Get<UIVideo>().uiWindowState));
        Assert.Single(Windows.Get<UIVideo>().GetChild("Screen").Children);
        Play(0.2);
        Assert.Equal(1, _paid);
    }

    [Fact]
    public void TheFilmsTakeTurnsAndEachHasItsTune()
    {
        StartAtTitle();
        string[] films = [.. ResourceManager.Singleton.NamesIn("Videos").Order()];
        var seen = new List<string>();
        foreach (string _ in films)
        {
            Ads.ShowVideo(() => { }, "");
            // 5.4 seconds go past the end of a film, so the next request starts a new one.
            Play(5.4);
            seen.Add(Windows.Get<UIVideo>().Film);
        }

        // There are as many requests as films, so the sorted lists match only if none was
        // repeated. Every film also needs a sound effect of its own name.
        Assert.Equal(films, seen.Order());
        Assert.Empty(films.Except(GlobalVars.Sounds!.Effects));
        Assert.Empty(Faults);
    }

    [Fact]
    public void TheBoardStandsStillBehindAVideoAndTheBackKeyOnlySkips()
    {
        StageTry stage = StartInStage("mechanics/jelly");
        SwipeLikeTheBot();
        Ads.ShowVideo(() => _paid++, "");
        Play(0.1);
        int score = stage.Game.Score;
        Play(4);
        // The board is frozen in the middle of its move: the score stands still, yet the area is
        // not at rest.
        Assert.Equal((score, false), (stage.Game.Score, stage.Game.Area.IsAtRest));

        PressEscape();
        PlayUntilBoard();
        Assert.True(stage.Game.Score > score);
        // Skipping pays nothing, and the same key press must not open a window over the board.
        Assert.Equal((0, null), (_paid, PopUp));
    }

    [Fact]
    public void TheMusicRestsMeanwhile()
    {
        StartAtTitle();
        var music = new Loudspeaker();
        // This player replaces the one from the start, so Listen has to update it itself.
        GlobalVars.Sounds = new SoundPlayer(music, Scene.Clock, "") { UseSFX = false };
        GlobalVars.Sounds!.PlayMusic("MapMusic");
        Ads.ShowVideo(() => { }, "");
        Listen(1);
        Assert.False(music.IsHeard);
        // Together with the first second this makes six, so the film is over and the music must
        // have come back.
        Listen(5);
        Assert.True(music.IsHeard);

        void Listen(int seconds)
        {
            for (int i = 0; i < seconds * 10; i++)
            {
                Play(0.1);
                GlobalVars.Sounds!.Update();
            }
        }
    }

    /// <summary>Plays music and nothing else.</summary>
    private sealed class Loudspeaker : ISoundDevice, IVoice
    {
        public bool IsHeard { get; private set; }

        public float Volume { get; set; }

        public IReadOnlyList<IVoice> LoadEffect(string file, int voices) => [];

        public IVoice LoadMusic(string file) => this;

        public void Play() => IsHeard = true;

        public void Resume() => IsHeard = true;

        public void Pause() => IsHeard = false;

        public void Stop() => IsHeard = false;

        public void Dispose() => Stop();
    }
}

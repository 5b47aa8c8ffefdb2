using Engine.Sound;
using Foundation;

namespace Engine.Tests.Sound;

public class SoundPlayerTests
{
    private readonly ListeningDevice _device = new();
    private readonly ScriptedClock _clock = new();
    private readonly SoundPlayer _sound;

    public SoundPlayerTests() => _sound = new SoundPlayer(_device, _clock, "sound");

    [Fact]
    public void AnEffectOverlapsItselfButSoundsOnceATick()
    {
        _sound.PlaySound("Eat", volume: 0.5f);
        _sound.PlaySound("Eat");
        _sound.PlaySound("Eat", volume: 0.2f);
        Assert.Equal(["Eat"], _device.Heard);

        Tick(1);
        _sound.PlaySound("Eat");
        Assert.Equal(["Eat", "Eat"], _device.Heard);
    }

    [Fact]
    public void ADelayIsCountedInTicksAndStandsStillInAPause()
    {
        _sound.PlaySound("Eat", delay: 0.1);
        Tick(3);
        _sound.PauseAll();
        Tick(100);
        _sound.PlaySound("Eat");
        _sound.ResumeAll();
        Tick(1);
        Assert.Empty(_device.Heard);
        Tick(1);
        Assert.Equal(["Eat"], _device.Heard);
    }

    [Fact]
    public void OnOtherLoudspeakersTheMusicBeginsAnewAndNothingIsLeftOnTheOldOnes()
    {
        var other = new ListeningDevice();
        _sound.PlaySound("Eat");
        _sound.PlayMusic("StartComic");
        _sound.PlayMusic("MapMusic");
        _sound.PauseAll();
        _sound.MoveTo(other);
        Assert.True(_device.IsGone);
        Assert.Empty(other.Heard);

        _sound.ResumeAll();
        _sound.PlaySound("Eat");
        Assert.Equal(["MapMusic", "Eat"], other.Heard);
    }

    [Fact]
    public void SwitchedOffEffectsAreNotHeardLater()
    {
        _sound.PlaySound("Eat");
        _sound.PlaySound("Jelly", delay: 0.1);
        _sound.UseSFX = false;
        _sound.PlaySound("Button");
        _sound.UseSFX = true;
        Tick(20);
        Assert.Empty(_device.Heard);
    }

    [Fact]
    public void MusicMakesRoomForASoundAndComesBack()
    {
        _sound.PlayMusic("MapMusic");
        _sound.PauseMusic(1);
        Tick(25);
        Assert.Equal(["MapMusic at 25 %"], _device.Heard);
        Tick(25);
        Assert.Empty(_device.Heard);

        _sound.PauseAll();
        _sound.ResumeAll();
        Assert.Empty(_device.Heard);

        _sound.UnpauseMusic(2);
        Tick(100);
        Assert.Equal(["MapMusic"], _device.Heard);
        Assert.Equal(1, _device.Strikes("MapMusic"));
    }

    [Fact]
    public void OtherMusicTakesOverAndTheSameGoesOn()
    {
        _sound.PlayMusic("MapMusic");
        _sound.PlayMusic("MapMusic");
        Assert.Equal(1, _device.Strikes("MapMusic"));

        _sound.PlayMusic("StartComic");
        Tick(50);
        Assert.Equal(["StartComic"], _device.Heard);

        _sound.StopMusic(1);
        _sound.UnpauseMusic();
        Tick(50);
        Assert.Empty(_device.Heard);
    }

    [Fact]
    public void MusicGoesOnWhereItRestedUnlessItIsToBeginAnew()
    {
        _sound.PlayMusic("MapMusic");
        _sound.StopMusic(1);
        Tick(50);
        _sound.PlayMusic("StartComic");
        _sound.PlayMusic("MapMusic");
        Tick(50);
        Assert.Equal(["MapMusic"], _device.Heard);
        Assert.Equal(1, _device.Strikes("MapMusic"));

        _sound.PlayMusic("StartComic", anew: true);
        Tick(50);
        Assert.Equal(["StartComic"], _device.Heard);
        Assert.Equal(2, _device.Strikes("StartComic"));
    }

    [Fact]
    public void TheRecipesOfASoundTakeTurns()
    {
        string folder = Directory.CreateTempSubdirectory("sounds-").FullName;
        try
        {
            Array.ForEach(["Eat", "Eat-2", "Eat-3", "Eaten"], name => File.WriteAllText(Path.Combine(folder, $"{name}.wav"), ""));
            var sound = new SoundPlayer(_device, _clock, folder);
            for (int i = 0; i < 4; i++)
            {
                sound.PlaySound("Eat");
                _clock.Advance();
            }

            Assert.Equal([2, 1, 1], new[] { "Eat", "Eat-2", "Eat-3" }.Select(_device.Strikes).OrderDescending());
            Assert.Equal(0, _device.Strikes("Eaten"));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void MusicAskedForWhileItIsOffBeginsWhenItIsSwitchedOn()
    {
        _sound.UseMusic = false;
        _sound.PlayMusic("MapMusic");
        Tick(1);
        Assert.Empty(_device.Heard);

        _sound.UseMusic = true;
        Assert.Equal(["MapMusic"], _device.Heard);
        _sound.UseMusic = false;
        Tick(50);
        Assert.Empty(_device.Heard);
    }

    [Fact]
    public void WhatCantBePlayedIsNamedOnceAndTheGameGoesOn()
    {
        List<LogEntry> log = TestLog.During(() =>
        {
            _sound.PlaySound("NoSuchSound");
            _sound.PlaySound("NoSuchSound");
            _sound.PlayMusic("NoSuchMusic");
            Tick(5);
        });
        IEnumerable<object?> files = log.SelectMany(entry => entry.Values).Where(value => value.Name == "file").Select(value => value.Value);
        Assert.Equal(["NoSuchSound.wav", "NoSuchMusic.wav"], files.Select(file => Path.GetFileName($"{file}")));
    }

    [Fact]
    public void PlayingAllocatesNothing()
    {
        PlayForAWhile();
        Assert.Equal(0, Garbage.Of(PlayForAWhile));

        void PlayForAWhile()
        {
            for (int i = 0; i < 50; i++)
            {
                _sound.PlaySound("Eat");
                _sound.PlaySound("Eat", delay: 0.3);
                Tick(1);
            }

            Tick(20);
        }
    }

    private void Tick(int ticks)
    {
        for (int i = 0; i < ticks; i++)
        {
            _clock.Advance();
            _sound.Update();
        }
    }
}

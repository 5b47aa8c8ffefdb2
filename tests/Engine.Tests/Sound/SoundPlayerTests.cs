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
    public void An_effect_overlaps_itself_but_sounds_once_a_tick()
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
    public void A_delay_is_counted_in_ticks_and_stands_still_in_a_pause()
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
    public void Switched_off_effects_are_not_heard_later()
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
    public void Music_makes_room_for_a_sound_and_comes_back()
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
    public void Other_music_takes_over_and_the_same_goes_on()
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
    public void Music_asked_for_while_it_is_off_begins_when_it_is_switched_on()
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
    public void What_cant_be_played_is_named_once_and_the_game_goes_on()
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
    public void Playing_allocates_nothing()
    {
        PlayForAWhile();
        long before = GC.GetAllocatedBytesForCurrentThread();
        PlayForAWhile();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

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

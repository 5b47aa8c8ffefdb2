using Engine.Ui;
using Game.App;

namespace Game.IngameUi;

/// <summary>The two buttons of the pause that switch music and sounds.</summary>
internal sealed class SoundSwitches
{
    private readonly Sprite _music;
    private readonly Sprite _sound;

    public SoundSwitches(UIHud hud)
    {
        _music = hud.Get<Sprite>("MusicBtn");
        _sound = hud.Get<Sprite>("SoundBtn");
        hud.OnClick("MusicBtn", SwitchMusic);
        hud.OnClick("SoundBtn", SwitchSound);
    }

    public void Refresh()
    {
        _music.Picture = GlobalVars.UseMusic ? "OptionMusic" : "OptionMusic_Close";
        _sound.Picture = GlobalVars.UseSFX ? "OptionSound" : "OptionSound_Close";
    }

    /// <summary>Switched on, the music that the screen asked for begins by itself.</summary>
    private void SwitchMusic()
    {
        GlobalVars.UseMusic = !GlobalVars.UseMusic;
        Refresh();
    }

    private void SwitchSound()
    {
        GlobalVars.UseSFX = !GlobalVars.UseSFX;
        Refresh();
    }
}

using Engine.Scenes;
using Engine.Templates;
using Engine.Ui;
using Game.Config;

namespace Game.OutOfReach;

/// <summary>Shows a picture with words in it in the player's language, where there is one.</summary>
public sealed class UILocalizeSprite : Component
{
    [Names(ContentKind.Picture)]
    public string englishName { get; set; } = "";

    [Names(ContentKind.Picture)]
    public string chineseName { get; set; } = "";

    /// <summary>Else the one on the same object.</summary>
    public Sprite? sprite { get; set; }

    public void RefreshSprite()
    {
        string name = GameEnviroment.Instance.CurLanguage switch
        {
            Language.English => englishName,
            Language.Chinese => chineseName,
            _ => "",
        };
        if (name.Length > 0)
        {
            (sprite ?? Node.Get<Sprite>())?.Picture = name;
        }
    }

    protected override void OnEnable() => RefreshSprite();
}

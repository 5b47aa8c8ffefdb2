using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Board;

namespace Game.Rewards;

/// <summary>All that the pets' window says of one pet. It only shows, so the gallery can use it too.</summary>
public sealed class PetPage : Component
{
    private const string Unknown = "????";

    /// <summary>How far the skill moves up to make room for that of the next level.</summary>
    private const float SkillRise = 34;

    public PetFigure Figure => Node.GetBelow<PetFigure>()!;

    /// <param name="level">0 for a pet that isn't owned.</param>
    /// <param name="price">Of the next level, or of the draw.</param>
    public void Show(PetData pet, int level, PetPrice price)
    {
        bool secret = level == 0 && pet.IsHidden;
        bool grows = level is > 0 and < PetManager.MAX_LEVEL;
        Figure.Show(secret ? PetEnum.None : pet.id);
        ShowLevel(level);
        ShowColor(secret ? null : pet.collectColor);
        if (secret)
        {
            Text("PetName").Key = "HidePet";
            Text("PetType").Text = Text("PetSkill").Text = Unknown;
        }
        else
        {
            Text("PetName").Key = pet.NameKey;
            Text("PetType").Key = pet.TypeKey;
            Text("PetSkill").SetKey(pet.SkillKey, PetSkills.Figure(pet, Math.Max(level, 1)));
            Text("PetSkilleNext").SetKey(pet.SkillKey, PetSkills.Figure(pet, level + 1));
        }

        Child("Next").Active = grows;
        Child("PetSkill").LocalPositionY(grows ? SkillRise : 0);
        Child("Offer").Active = grows || secret;
        Child("Note").Active = !grows && !secret;
        ShowOffer(price, secret);
        ShowNote(pet, owned: level > 0);
    }

    private static Rgba SkyOf(TBlockColor? color) => Rgba.Parse(color switch
    {
        null => "#ffffffff",
        TBlockColor.Purple => "#e03ee0b2",
        TBlockColor.Green => "#74c836b2",
        TBlockColor.Blue => "#1dafe5b2",
        TBlockColor.Yellow => "#ecb500b2",
        _ => "#dddac8b2",
    });

    private Node Child(string name) => Node.Find(name)!;

    private Label Text(string name) => Node.Find<Label>(name)!;

    private void ShowLevel(int level)
    {
        Text("PetLevel").Text = level > 0 ? $"Lv {level}" : "Lv ?";
        foreach ((int i, Node pip) in Child("Pips").Children.Index())
        {
            pip.Get<Sprite>()!.Picture = i < level ? "StarBig" : "StarBigEmpty";
        }
    }

    /// <param name="color">Null while it is a secret.</param>
    private void ShowColor(TBlockColor? color)
    {
        Node.Find<Sprite>("CollectPic")!.Picture = color switch
        {
            null => "",
            >= TBlockColor.Purple and <= TBlockColor.Yellow => $"Item{(int)color}",
            _ => "slot-star-star-big",
        };
        TweenColor sky = Node.Find<TweenColor>("ColorBoard")!;
        sky.StartFromPresent();
        sky.To = SkyOf(color);
        sky.Restart();
    }

    private void ShowOffer(PetPrice price, bool secret)
    {
        Text("NeedPointText").Key = secret ? "GetHidePetPoint" : "PetLevelNeedPoint";
        Text("PetLevelUpTxt1").Key = Text("PetLevelUpTxt2").Key = secret ? "GetHidePet" : "PetLevelUp";
        Text("PetPoint").Text = $"{price.basePoint}";
        Child("Enough").Active = price.needGold == 0;
        Child("NotEnough").Active = Child("PetPoint1").Active = price.needGold > 0;
        Text("PetPoint1").SetKey("PetPointsMissing", price.needPoint);
        Node.Find<Table>("Cost")!.Reposition();
        Text("GoldNum").Text = $"{price.needGold}";
        float missing = price.GetLevelUpRate();
        Text("NotEnoughTxt3").SetKey(missing < 1 ? "PetLevelNeedPoint3" : "PetLevelNeedPoint4", (int)((1 - missing) * 100));
        Text("PetLevelUpTip/Cloud/Words").SetKey("LevelUpWithCoinHelp3", price.Quarters(1), price.Quarters(2), price.Quarters(3));
    }

    private void ShowNote(PetData pet, bool owned)
    {
        Node.Find<Sprite>("Note")!.Picture = owned ? "RowGold" : "RowGrey";
        Node.Find<Sprite>("Note/Sign")!.Picture = owned ? "PetCrown" : "PetLock";
        Text("Unlock").SetKey(owned ? "PetMaxLevel" : pet.OpenRank is null ? "UnLockPetList" : "UnLockPetRank", pet.OpenRank ?? pet.openStage);
    }
}

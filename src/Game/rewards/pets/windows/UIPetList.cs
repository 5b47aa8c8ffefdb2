using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Modes;
using Game.Shop;

namespace Game.Rewards;

/// <summary>The collection of pets, where they grow and are drawn. A press books at once; the pet shows it a moment later.</summary>
public sealed class UIPetList : UIWindow
{
    private const double GatherSeconds = 0.55;
    private const double RattleSeconds = 1.1;
    private const float WideRowStep = 130;

    private PetPage Page => field ??= GetChildComponent<PetPage>("Board");
    private PetShelf Shelf => field ??= GetChildComponent<PetShelf>("List");

    private Button[] _payButtons = [];
    private Node[] _helps = [];
    private PetEnum _chosen;
    private (int Points, int Levels) _shown;

    /// <summary>Shows what was bought, while the pet still gets ready for that.</summary>
    private Action? _reveal;

    public bool IsRevealing => _reveal is not null;

    private static PetManager Pets => PetManager.Instance!;

    /// <summary>Changes when the cloud or a late reward brings something while the window is open.</summary>
    private static (int Points, int Levels) Stock => (LocalUser.Current.PetPoint, Pets.TotalLevel);

    private bool IsSecret => Pets.GetPetData(_chosen)!.IsHidden && !Pets.Owns(_chosen);

    /// <summary>Opens the window over the pop-up, unless the pets are off.</summary>
    public static void PopUp(PetEnum pet)
    {
        if (PetManager.Instance is not null)
        {
            Windows.OpenOver<UIPetList>(window => window.SetShowPet(pet));
        }
    }

    public void SetShowPet(PetEnum petid) => _chosen = petid;

    public override void OnCreate()
    {
        Shelf.OnChoose = OnPetClick;
        SuitTheEdition();
        _payButtons = [AddButtonClick("LevelUpBtn", OnPay), AddButtonClick("LevelUpGoldBtn", OnPay)];
        _helps = [AddHelp("PetTypeHelp", "PetTypeTips"), AddHelp("BuyPetPointHelp", "PetLevelUpTip")];
        AddButtonClick("Figure", OnStroke);
        AddButtonClick("CancelBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        _chosen = (Pets.GetPetData(_chosen) ?? Pets.PetsList[0]).id;
        Array.ForEach(_helps, help => help.Active = false);
        Refresh();
        Shelf.ScrollTo(_chosen);
        Page.Figure.Hop();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsRevealing && _shown != Stock)
        {
            Refresh();
        }
    }

    public override void OnHide() => Await(null);

    public override void OnCloseWindow()
    {
        if (UIChallengeList.Shown is { } lobby)
        {
            lobby.PopPetList();
            HudManager.Instance.SetShowItem(HudItem.None);
        }
    }

    private void SuitTheEdition()
    {
        SkinName edition = GameEnviroment.Instance.CurSkin;
        GetChild("ColorBoard").Active = edition != SkinName.Larkspire;
        if (edition == SkinName.Wrenmarsh)
        {
            Shelf.RowStep = WideRowStep;
        }
    }

    private Node AddHelp(string button, string panel)
    {
        Node help = GetChild(panel);
        AddButtonClick(button, () => help.Active = true);
        AddButtonClick(panel, () => help.Active = false);
        return help;
    }

    private void Refresh()
    {
        _shown = Stock;
        Shelf.Show(Pets.PetsList, Pets.LevelOf);
        Shelf.Mark(_chosen);
        Array.ForEach(_payButtons, button => TouchSubject.Set(button.Node, (_chosen, Pets.LevelOf(_chosen))));
        Page.Show(Pets.GetPetData(_chosen)!, Pets.LevelOf(_chosen), IsSecret ? PetManager.GetSpinPetNeed() : Pets.GetLevelUpNeed(_chosen));
    }

    /// <summary>A tap hurries what is being revealed, and does nothing else.</summary>
    private void OnPetClick(PetData pet)
    {
        if (!IsRevealing)
        {
            _chosen = pet.id;
            Refresh();
        }

        OnStroke();
    }

    private void OnStroke() => (_reveal ?? Page.Figure.Hop)();

    private void OnPay()
    {
        if (!(IsSecret ? OnGetSpinPet() : OnLevelUpClick()))
        {
            UIStore.OfferCoins(PetPrice.Reason);
        }
    }

    private bool OnLevelUpClick()
    {
        if (!Pets.LevelUp(_chosen))
        {
            return false;
        }

        Page.Figure.Gather();
        RevealAfter(GatherSeconds, "PetLevelUp");
        return true;
    }

    private bool OnGetSpinPet()
    {
        if (Pets.BuyHiddenPet() is not { } pet)
        {
            return false;
        }

        _chosen = pet.Id;
        Page.Figure.Rattle();
        RevealAfter(RattleSeconds, "PetJoins");
        return true;
    }

    private void RevealAfter(double seconds, string sound)
    {
        Await(Reveal);
        Timer.AddDelayFunc(seconds, Reveal, this);

        void Reveal()
        {
            Await(null);
            Refresh();
            Page.Figure.Cheer(sound);
        }
    }

    private void Await(Action? reveal)
    {
        Timer.DropDelayFuncs(this);
        _reveal = reveal;
        Array.ForEach(_payButtons, button => button.Enabled = reveal is null);
    }
}

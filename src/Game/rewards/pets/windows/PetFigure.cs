using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Game.Rewards;

/// <summary>A whole pet, alive. Its template lets it breathe and blink; here it is told who it is and what it feels.</summary>
public sealed class PetFigure : Component
{
    /// <summary>None is the secret one.</summary>
    public PetEnum Pet { get; set; }

    public void Show(PetEnum pet)
    {
        Pet = pet;
        int id = (int)pet;
        Node.Find<Sprite>("Body")!.Picture = $"PetBody{id}";
        Node.Find<Sprite>("Face")!.Picture = pet == PetEnum.None ? "BlockBigNone" : $"BlockBig{id}";
        Node.Find<Sprite>("Blink")!.Picture = Node.Find<Sprite>("Laugh")!.Picture = pet == PetEnum.None ? "" : $"PetLids{id}";
    }

    public void Hop() => Play("Hop", "PetChirp");

    /// <summary>Ducks, and stays so until it cheers.</summary>
    public void Gather() => Play("Gather", "PetGather");

    /// <summary>Somebody wants out.</summary>
    public void Rattle() => Play("Rattle", "PetRattle");

    public void Cheer(string sound) => Play("Cheer", sound);

    protected override void OnCreate()
    {
        Show(Pet);
        Node.Get<Button>()!.OnClick = Hop;
    }

    private void Play(string clip, string sound)
    {
        Node.Get<ClipPlayer>()!.Play(clip);
        Node.Scene.Services.Sounds?.PlaySound(sound);
    }
}

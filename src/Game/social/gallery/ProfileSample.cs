/*
 * Fills the profile board with made-up values, in the form that its properties choose. They are
 * read once, in OnStart, so they must be set before it runs. The board is filled first, and the
 * tip and the choice of heads are then opened on it if asked for.
 */
using Engine.Scenes;
using Game.Rewards;

namespace Game.Social;

/// <summary>For the gallery: one form of the profile window.</summary>
public sealed class ProfileSample : Component
{
    public override TickPhase Phase => TickPhase.Behaviour;

    public int Pets { get; set; }

    public bool Other { get; set; }

    /// <summary>0 for none.</summary>
    public int Tip { get; set; }

    public bool Heads { get; set; }

    protected override void OnStart()
    {
        ProfileBoard board = Node.GetBelow<ProfileBoard>()!;
        // Levels follow from the id, so they are the same in each run, and for ids from zero up
        // they stay between 1 and MAX_LEVEL.
        PetObj[] pets = [.. PetData.Load().Take(Pets).Select(pet => new PetObj(pet) { level = 1 + ((int)pet.id * 3 % PetManager.MAX_LEVEL) })];
        board.Show(new PlayerProfile(Other ? "Екатерина Великая" : "Marigold", Other ? "5" : "1", "", pets) { Level = 48, Stars = 117, Reputation = 1260, PetPoints = 340, Likes = 23 }, null);
        Node.Find("SentimentBtn")!.Active = Other;
        Node.Find("EditNameBtn")!.Active = Node.Find("HeadSign")!.Active = !Other;
        if (Tip > 0)
        {
            board.ShowTip(Tip);
        }

        if (Heads)
        {
            board.ShowHeads(1);
        }
    }
}

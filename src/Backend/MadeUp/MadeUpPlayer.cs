namespace Backend;

/// <summary>A name on boards and in rooms. Nobody logs in as one, and one sends and takes nothing.</summary>
internal sealed record MadeUpPlayer(int Number, string Id, string Name)
{
    /// <summary>From here on a player counts as having finished every stage, however many there are. Enough do to fill a board.</summary>
    public const int Veteran = 180;

    private const int Heads = 6, Beginner = 21;

    public string Head => $"{Dice.For(Number).Next(1, Heads + 1)}";

    /// <summary>The last stage finished. The factor deals every distance out once.</summary>
    public int Reach => Beginner + Number * 37 % MadeUpPlayers.Most is < Veteran and int reach ? reach : MadeUpPlayers.LastStage;

    /// <summary>The same on a board as in the profile.</summary>
    public int StarsOn(int stage) => Dice.For(Number, stage).Share() switch
    {
        < 0.25f => 1,
        < 0.6f => 2,
        _ => 3,
    };
}

namespace Game.Events;

/// <summary>What a player reads who is about to leave or lose a festival's stage.</summary>
public static class FestivalStakes
{
    extension(FestivalActivity festival)
    {
        /// <summary>The key of the words.</summary>
        public string Warning => (festival, festival.GetActivityEnergy()) switch
        {
            (ChristmasActivity { LosesNothing: true }, _) => "Christmas_Quit_Free",
            ({ IsOver: true }, <= 1) => "Festival_Quit_Over",
            (HalloweenActivity, _) => "Halloween_Quit_Des",
            (_, <= 1) => "Christmas_Quit_Des2",
            _ => "Christmas_Quit_Des1",
        };
    }
}

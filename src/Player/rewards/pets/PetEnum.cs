namespace Game.Rewards;

/// <summary>Which pet. The numbers stand in the save, in the table and in the names of texts and pictures.</summary>
public enum PetEnum
{
    /// <summary>An empty slot.</summary>
    None,
    Pet_Goat,
    Pet_Bear,
    Pet_Joke,
    Pet_Rabbit,
    Pet_Octopus,
    Pet_Pirate,
    Pet_Duck,
    Pet_Crocodile,
    Pet_Anole1,
    Pet_Anole2,
    Pet_Anole3,
    Pet_Anole4,
    Pet_Anole5,
    Pet_ChallengeScore,
    Pet_StepScore,
}

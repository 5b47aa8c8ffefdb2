namespace Game.Rewards;

/// <summary>The numbers stand in the save, in the account and in the names of the pictures.</summary>
public enum PetEnum
{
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

using System.Globalization;
using Tools.Soak;

switch (args)
{
    case ["boards", .. string[] options]:
        return BoardSoak.Run(options);
    case ["save", .. string[] options]:
        return SaveSoak.Run(options);
    case ["save-writer", string folder, string seed]:
        return SaveSoak.Write(folder, int.Parse(seed, CultureInfo.InvariantCulture));
    default:
        Console.Error.WriteLine("./soak boards [GAMES] [--seed N]   made-up stages with every obstacle, played by the bot");
        Console.Error.WriteLine("./soak save [KILLS] [--seed N]     a game that saves, killed at random moments");
        return 2;
}

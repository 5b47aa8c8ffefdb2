using Tools.Soak;

if (args is ["boards", .. string[] options])
{
    return BoardSoak.Run(options);
}

Console.Error.WriteLine("./soak boards [GAMES] [--seed N]   made-up stages with every obstacle, played by the bot");
return 2;

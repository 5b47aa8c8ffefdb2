using Tools.Stages;

try
{
    return args switch
    {
        ["draw", .. string[] stages] => DrawCommand.Run(stages),
        ["check", .. string[] stages] => CheckCommand.Run(stages),
        ["convert", _, ..] and [_, .. string[] files] => ConvertCommand.Run(files),
        ["play", .. string[] options] => PlayCommand.Run(options),
        ["bot", .. string[] options] => BotCommand.Run(options),
        _ => Usage(),
    };
}
catch (Exception fault) when (fault is IOException or FormatException or InvalidDataException)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}

static int Usage()
{
    Console.Error.WriteLine("""
        ./stages draw STAGE...                            the stage as a person reads it
        ./stages check STAGE...                           what makes it unplayable or unfair
        ./stages convert FROM [TO]                        a readable source into a stage file, or back
        ./stages play STAGE --seed N --moves "3,4R 5,5U"  the board after every rest
        ./stages bot 1-30 --games 200                     how a decent player fares
        STAGE is a number, a range, or the path of a stage file or folder.
        """);
    return 2;
}

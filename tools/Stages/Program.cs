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
        ["tune", .. string[] options] => TuneCommand.Run(options),
        ["table", .. string[] options] => TableCommand.Run(options),
        ["seed", .. string[] options] => SeedCommand.Run(options),
        ["sheet", .. string[] options] => SheetCommand.Run(options),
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
        ./stages bot STAGE... [--games 200] [--hasty] [--ahead]   how two decent players fare, and chance
        ./stages tune STAGE...                            writes the steps and stars that fit the plan into the file
        ./stages table [STAGE...]                         holds stages against all rules, and renews the plan's figures
        ./stages seed STAGE --moves "4,1D ?" --makes "line goal"   seeds on which a lesson's swaps can be taught
        ./stages sheet STAGE... [--to FILE.png]           the opening boards on one picture
        STAGE is 7, 21-40, riddle 1-30 (of the 90 files), halloween, christmas 3, mechanics/jelly, or the path of a file or folder.
        DOTNET_PROCESSOR_COUNT=3 leaves the machine's other cores alone.
        """);
    return 2;
}

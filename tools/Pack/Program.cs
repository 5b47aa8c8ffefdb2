using Tools.Pack;

try
{
    switch (args)
    {
        case ["try"]:
            Trial.OnLinux();
            break;
        case ["wine"]:
            Trial.UnderWine();
            break;
        default:
            Packer.Pack(args.Length == 0 ? Platform.All : [.. args.Distinct().Select(Platform.Named)]);
            break;
    }

    return 0;
}
catch (Exception exception) when (exception is PackException or IOException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}

using Tools.Bench;

if (args is ["bare-window"])
{
    BareWindow.Show();
    return;
}

// All figures, or only those of the groups that were named.
(string Group, Action Print)[] groups =
[
    ("frame", FrameFigure.Print),
    ("start", StartFigure.Print),
    ("memory", MemoryFigure.Print),
    ("map", MapFigures.Print),
    ("rewards", RewardsFigure.Print),
    ("events", EventsFigure.Print),
    ("board", BoardFigures.Print),
    ("view", ViewFigures.Print),
    ("cloud", CloudFigure.Print),
    ("social", SocialFigure.Print),
    ("modes", ModesFigure.Print),
];
foreach ((string group, Action print) in groups)
{
    if (args.Length == 0 || args.Contains(group))
    {
        print();
    }
}

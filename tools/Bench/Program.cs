/*
 * Runs the bench from the command line. Two special commands show a bare window or print a window
 * tour and then return; otherwise the named groups run one after another, and an exception in one
 * ends the run.
 */
using Tools.Bench;

if (args is ["bare-window"])
{
    BareWindow.Show();
    return;
}

if (args is [WindowTour.Command, string save])
{
    WindowTour.Print(save);
    return;
}

// The figures of the groups that were named, or nearly all.
(string Group, Action Print)[] groups =
[
    ("frame", FrameFigure.Print),
    ("start", StartFigure.Print),
    ("windows", WindowFigure.Print),
    ("memory", MemoryFigure.Print),
    ("stage", StageFigures.Print),
    ("map", MapFigures.Print),
    ("rewards", RewardsFigure.Print),
    ("events", EventsFigure.Print),
    ("board", BoardFigures.Print),
    ("view", ViewFigures.Print),
    ("cloud", CloudFigure.Print),
    ("social", SocialFigure.Print),
    ("modes", ModesFigure.Print),
    (PaintingFigure.Group, PaintingFigure.Print),
];
// The table sets the order, not the arguments: "board map" still runs map first.
foreach ((string group, Action print) in groups)
{
    if (args.Length == 0 ? group != PaintingFigure.Group : args.Contains(group))
    {
        print();
    }
}

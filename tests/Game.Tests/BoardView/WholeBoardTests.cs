/*
 * Plays games on a live view and checks that it shows what the game holds. ViewProof plays a stage
 * and compares at each rest, while FindFault asks a view about itself at one moment. The other
 * tests disturb that agreement: parts that throw, a game swapped in mid-explosion, a second board
 * in the same scene, and content with gaps.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Templates;
using Foundation;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Tools.Soak;

namespace Game.Tests.BoardView;

public sealed class WholeBoardTests : LiveBoard
{
    private const int TicksOfAGame = 900;

    [Theory]
    [InlineData("mechanics")]
    [InlineData("pairs")]
    [InlineData("specials")]
    public void AtEveryRestTheBoardShowsWhatTheGameHolds(string folder)
    {
        // One proof and one view serve all the stages of a folder, so whatever one stage leaves
        // behind would show up in the next, and Rests adds up over the files.
        var proof = new ViewProof(Watch);
        string[] files = Directory.GetFiles(Repository.PathOf($"content/stages/{folder}"), "*.txt");

        Assert.All(files, file => Assert.Null(proof.Play(Stage(file), seed: 1, TicksOfAGame)));

        // Guards against a proof that never looked: with 10 files at least 11 rests are needed.
        Assert.True(proof.Rests > files.Length, $"only {proof.Rests} rests were looked at");
        Assert.Empty(Errors);
    }

    [Fact]
    public void AViewThatThrowsChangesNothing()
    {
        StageData stage = Stage("mechanics/virus");
        Assert.Null(new ViewProof(Watch).Play(stage, seed: 2, TicksOfAGame, out BoardGame game));

        // Its parts are told of a game that it doesn't show.
        Assert.Equal(game.Hash(), ViewProof.Replay(game, stage, new GuardedListener([.. View.Shows])));
        // Equal hashes prove nothing unless the view's parts really threw, and the reported errors
        // show that they did.
        Assert.NotEmpty(Errors);
    }

    [Fact]
    public void AGameLeftInMidExplosionLeavesNothingToTheNext()
    {
        var proof = new ViewProof(Watch);
        List<int> objects = [];
        int landed = 0;
        for (int round = 0; round < 3; round++)
        {
            Show(Stage("pairs/rainbow-rainbow"));
            View.Host = View.Host with { GoalLanded = _ => landed++ };
            Swap("3,4R");
            TickUntil(() => Played.Area.EatingBlockCount > 40);
            Tick(0.1);

            // Landings of the old explosion up to here are allowed. From the next line on the new
            // game is shown, and two seconds give any leftover flight the time to land and be
            // counted.
            landed = 0;
            Watch.Watched.Show(new BoardGame(Stage("mechanics/rope"), seed: 1, CapsConfig.Instance.BoardSettings));
            View.Host = View.Host with { GoalLanded = _ => landed++ };
            Assert.True(View.IsAtRest);
            Tick(2);
            Assert.Equal((null, 0), (View.FindFault(), landed));
            objects.Add(proof.Objects);
        }

        // The first round is left out, as it may create objects that later rounds use again.
        // Growth between the second and the third would be a leak.
        Assert.Equal(objects[1], objects[2]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TwoBoardsLiveSideBySideEachAtItsOwnPlaceAndScale()
    {
        GameBlockArea other = ResourceManager.Singleton.Create(GameBlockArea.Template, View.Node.Parent!)!.Get<GameBlockArea>()!;
        other.Node.Position = new Vector3(100, 200, 0);
        other.Node.Scale = new Vector3(0.5f);
        other.Show(new BoardGame(Stage("help/match"), seed: 1, CapsConfig.Instance.BoardSettings));
        Show(Stage("pairs/bomb-bomb"));
        Swap("3,4R");
        TickUntil(() => View.IsAtRest);

        Assert.Equal((null, null), (View.FindFault(), other.FindFault()));
        // At half scale the numbers fit cells 34 apart around the board's place: column 0 is
        // centred at -85 and column 5 at +85, reaching from +68 to +102. So +101 is still column
        // 5, while -103 is just past the edge and gives column -1.
        Assert.Equal(new Vector3(100 - 85, 200 + 85, 0), other.Pieces.At(new Position(0, 0))!.Node.WorldPosition);
        Assert.Equal(new Position(5, 0), other.CellAt(new Vector3(100 + 101, 200 + 69, 0)));
        Assert.Equal(new Position(-1, 6), other.CellAt(new Vector3(100 - 103, 200 - 103, 0)));
    }

    [Fact]
    public void TheBuildNamesWhatTheViewCanAskForAndTheContentLacks()
    {
        string templates = Path.Combine(Folder, "Templates");
        string built = Repository.PathOf("content/Templates");
        foreach (string file in Directory.GetFiles(built, "*.txt", SearchOption.AllDirectories).Where(file => !file.EndsWith("CageEffect.txt", StringComparison.Ordinal)))
        {
            string copy = Path.Combine(templates, Path.GetRelativePath(built, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            // Copies the templates with three names broken; together with the file left out above
            // and the sound refused below that makes five gaps.
            File.WriteAllText(copy, File.ReadAllText(file).Replace("like=DropDown", "like=Knock").Replace("curveName=Ooze", "curveName=Seep").Replace("picture=Megrim1", "picture=Nope"));
        }

        var store = new TemplateStore(templates, new ComponentTypes(typeof(GameBlockArea).Assembly));
        List<string> faults = new ViewContentCheck(new Scene(BuiltContent.CreateServices(new ScriptedClock())), store, sound => sound != "Bomb").Run();

        string[] lacks = ["clip of a piece DropDown", "curve Ooze", "template Effects/CageEffect", "sound Bomb", "picture 'Nope'"];
        // Keeps only what follows "there is no " in each fault. The order counts too, and a sixth
        // fault would fail the test.
        Assert.Equal(lacks, faults.Select(fault => fault.Split("there is no ")[^1]));
    }
}

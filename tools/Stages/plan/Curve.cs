/*
 * Builds one SVG drawing as a string: a percent grid, a bar for the planned band of each stage,
 * and three lines of measured shares across them. X and Y turn stage numbers and shares into
 * pixels for every layer, which keeps bars, labels and lines in register. SVG paints in the order
 * of the text, so what is appended later covers what came before, and the lines have to follow the
 * bars.
 */
using System.Text;

namespace Tools.Stages;

/// <summary>Draws the planned and the measured wins over the map.</summary>
internal static class Curve
{
    private const int Left = 50, Top = 50, Step = 8, Height = 360, Area = 20;

    public static string Draw(IReadOnlyList<(PlanLine Line, Figures Figures)> stages)
    {
        // The last entry sets the width, so the list may not be empty and has to end with the
        // highest number: 180 gives 50 + 181 * 8 = 1498.
        int right = X(stages[^1].Line.Name.Number + 1);
        var svg = new StringBuilder($"""
            <svg xmlns="http://www.w3.org/2000/svg" width="{right + 20}" height="{Top + Height + 40}" font-family="sans-serif" font-size="13" fill="#3b1785">
            <rect width="100%" height="100%" fill="#fff6e2"/>
            <text x="{Left}" y="28" font-size="16">Wins over the map. Bars: the plan (green something new, red hard). Dark line: the bot. Blue line: the second player. Grey line: chance.</text>

            """);
        for (int percent = 0; percent <= 100; percent += 20)
        {
            int y = Y(percent / 100.0);
            svg.Append($"""<path d="M{Left} {y}H{right}" stroke="#ecd9b4"/><text x="{Left - 6}" y="{y + 4}" text-anchor="end">{percent} %</text>""").Append('\n');
        }

        foreach ((PlanLine line, _) in stages)
        {
            int x = X(line.Name.Number);
            int y = Y(line.Band.High);
            string color = line.Kind switch { StageKind.New => "#9fdc7c", StageKind.Hard => "#ff9a8f", _ => "#dcc4f7" };
            // Y grows downwards, so the bar hangs from the high end. A band of 0.30-0.47 runs from
            // 241 to 302 and is 61 high.
            svg.Append($"""<rect x="{x - 3}" y="{y}" width="6" height="{Y(line.Band.Low) - y}" rx="2" fill="{color}"/>""").Append('\n');
            if (line.Name.Number % Area == 0)
            {
                // Half a step to the right, the line falls between stages 20 and 21 instead of
                // through a bar.
                svg.Append($"""<path d="M{x + 4} {Top}v{Height}" stroke="#ecd9b4"/><text x="{x}" y="{Y(0) + 22}" text-anchor="middle">{line.Name.Number}</text>""").Append('\n');
            }
        }

        // A stage without a share for the second player is drawn at 0, not left out.
        return svg.Append(Line(figures => figures.Chance, "#b3a894")).Append(Line(figures => figures.Second ?? 0, "#8fc7ff")).Append(Line(figures => figures.Wins, "#4f1a9e")).Append("</svg>\n").ToString();

        string Line(Func<Figures, double> share, string color) =>
            $"""<polyline points="{string.Join(' ', stages.Select(stage => $"{X(stage.Line.Name.Number)},{Y(share(stage.Figures))}"))}" """
            + $"""fill="none" stroke="{color}" stroke-width="1.6" stroke-linejoin="round"/>""" + "\n";
    }

    private static int X(int stage) => Left + stage * Step;

    private static int Y(double share) => Top + (int)Math.Round(Height * (1 - share));
}

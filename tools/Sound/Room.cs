namespace Sound;

/// <summary>
/// The echo of a small hall: sixteen paths of different length that feed each other, so that a strike
/// comes back as a smooth, ever thicker and darker tail.
/// </summary>
public sealed class Room
{
    private const int Paths = 16;

    /// <summary>Prime numbers of samples, so that no two echoes fall together: 14 to 60 ms.</summary>
    private static readonly int[] Lengths = [673, 797, 919, 1049, 1163, 1277, 1409, 1523, 1657, 1783, 1931, 2081, 2237, 2423, 2633, 2879];

    private readonly double[][] _paths = [.. Lengths.Select(length => new double[length])];
    private readonly double[] _gains;
    private readonly double[] _dark = new double[Paths];
    private readonly double[] _now = new double[Paths];
    private readonly double _damping;
    private readonly int[] _places = new int[Paths];

    public Room(double seconds, double brightness)
    {
        _gains = [.. Lengths.Select(length => Math.Pow(0.001, length / (seconds * Mix.Rate)))];
        _damping = Math.Exp(-2 * Math.PI * brightness / Mix.Rate);
    }

    /// <summary>Sends one sample of each side in, and takes what comes back.</summary>
    public (double Left, double Right) Step(double left, double right)
    {
        double outLeft = 0;
        double outRight = 0;
        for (int i = 0; i < Paths; i++)
        {
            double back = _paths[i][_places[i]];
            _dark[i] = back + (_dark[i] - back) * _damping;
            _now[i] = _dark[i] * _gains[i];
            double sign = (i & 2) == 0 ? 1 : -1;
            if ((i & 1) == 0)
            {
                outLeft += sign * back;
            }
            else
            {
                outRight += sign * back;
            }
        }

        Scatter();
        for (int i = 0; i < Paths; i++)
        {
            _paths[i][_places[i]] = _now[i] + ((i & 1) == 0 ? left : right) * ((i & 4) == 0 ? 1 : -1);
            _places[i] = _places[i] + 1 == Lengths[i] ? 0 : _places[i] + 1;
        }

        return (outLeft / 4, outRight / 4);
    }

    /// <summary>Spreads each path over all others and keeps the energy as it is.</summary>
    private void Scatter()
    {
        for (int span = 1; span < Paths; span *= 2)
        {
            for (int i = 0; i < Paths; i++)
            {
                if ((i & span) == 0)
                {
                    (_now[i], _now[i + span]) = (_now[i] + _now[i + span], _now[i] - _now[i + span]);
                }
            }
        }

        for (int i = 0; i < Paths; i++)
        {
            _now[i] /= 4;
        }
    }
}

namespace Tools.Pack;

/// <summary>
/// What is compiled into the native library of Raylib-cs, whose package tells nothing of it. Each has left its names in
/// the library for Linux, where nm finds them: to be gone through again when that is updated.
/// </summary>
internal static class InsideRaylib
{
    public const string FileName = "raylib.txt";

    private static readonly (string Work, string Authors, string Licence)[] Works =
    [
        ("raylib", "Ramon Santamaria and contributors", "Zlib"),
        ("GLFW", "Marcus Geelnard, Camilla Löwy", "Zlib"),
        ("glad", "David Herberth, The Khronos Group", "Apache-2.0"),
        ("miniaudio, dr_wav, dr_mp3", "David Reid", "MIT-0"),
        ("stb", "Sean Barrett", "MIT"),
        ("QOA, QOI", "Dominic Szablewski", "MIT"),
        ("sdefl, sinfl", "Micha Mettke", "MIT"),
        ("cgltf", "Johannes Kuhlmann", "MIT"),
        ("jsmn", "Serge Zaitsev", "MIT"),
        ("msf_gif", "Miles Fogle", "MIT"),
        ("m3d", "Zoltan Baldaszti", "MIT"),
        ("tinyobjloader-c", "Syoyo Fujita and contributors", "MIT"),
        ("vox_loader", "Johann Nadalutti", "MIT"),
        ("par_shapes", "Philip Rideout", "MIT"),
        ("jar_xm, jar_mod", "Joshua Reisenauer, Romain Dalmaso, Jean-François Del Nero", "WTFPL"),
    ];

    public static string Notice(StandardLicences standard) => string.Join('\n', Works.GroupBy(work => work.Licence).SelectMany(works => (string[])
    [
        $"==== {works.Key} ====\n",
        .. works.Select(work => $"{work.Work}: Copyright (c) {work.Authors}"),
        $"\n{standard.WordsOf(works.Key)}\n",
    ]));
}

/*
 * Copies the fonts, builds the art and returns 1 unless complete.
 */
using Art;

FontFiles.Copy();
bool complete = ArtBuild.Run(args is ["into", string folder] ? folder : Folders.Art);
if (args is ["sheet", ..])
{
    ContactSheet.Write(args.ElementAtOrDefault(1) ?? "");
}

return complete ? 0 : 1;

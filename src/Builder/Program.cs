/*
 * Chooses a command by the first argument, hands it the remaining ones and returns its result as
 * the exit code.
 */
using Velmora.Builder;
using Velmora.Builder.Figures;
using Velmora.Builder.Icons;
using Velmora.Builder.Places;
using Velmora.Builder.Sound;

// Words must match exactly. Since check and draft stand alone, an extra argument after them ends
// in the exception, as does folder without a program.
return args switch
{
    [] => BuildCommand.Run(),
    ["check"] => BuildCommand.Run(checkOnly: true),
    ["draft"] => BuildCommand.Run(draft: true),
    ["folder", var program, .. var notices] => FolderCommand.Run(program, notices),
    ["photo", .. var rest] => PhotoCommand.Run(rest),
    ["sheet", .. var rest] => SheetCommand.Run(rest),
    ["icons", .. var rest] => IconsCommand.Run(rest),
    ["place", .. var rest] => PlaceCommand.Run(rest),
    ["sound", .. var rest] => SoundCommand.Run(rest),
    _ =>
        throw new ArgumentException(
            "Say nothing to build the content, check to look for faults only, draft to build in spite of them, photo to photograph a model, sheet to compare "
            + "figures, icons to compare pictures, place a scene, sound to hear sounds."),
};

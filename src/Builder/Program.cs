using Velmora.Builder.Bundles;
using Velmora.Builder.Photo;

return args switch
{
    [] => ContentCommand.Run(),
    ["check"] => ContentCommand.Run(checkOnly: true),
    ["draft"] => ContentCommand.Run(draft: true),
    ["photo", .. var rest] => PhotoCommand.Run(rest),
    _ => throw new ArgumentException("Say nothing to build the content, check to look for faults only, draft to build in spite of them, photo to photograph a model."),
};

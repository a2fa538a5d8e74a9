using Velmora.Builder.Photo;

return args switch
{
    ["photo", .. var rest] => PhotoCommand.Run(rest),
    _ => throw new ArgumentException("Say what to build: photo"),
};

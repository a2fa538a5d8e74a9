using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Whether this version of the program may play.</summary>
sealed class CheckVersion : Handler<UCheckVersion>
{
    protected internal override bool NeedsAccount => false;

    protected override Reply Handle(UCheckVersion request, Call call) =>
        request.Version == call.Options.Version ? Reply.Done : EReturnCode.VERSION_ERROR;
}

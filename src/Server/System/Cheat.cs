/*
 * Answers each cheat message with RETURN_FAIL, whatever it asks for.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Nobody may cheat.</summary>
sealed class Cheat : Handler<UCheat>
{
    protected override Reply Handle(UCheat request, Call call) => EReturnCode.RETURN_FAIL;
}

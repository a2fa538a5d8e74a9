/*
 * Asks for the record, with nothing but its MessageMode to send.
 */
namespace Velmora.Protocol;

public sealed class UGetRecord() : UMessageBase(MessageMode.U_GET_RECORD);

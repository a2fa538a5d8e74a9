/*
 * Builds three scene requests without fields, told apart by their MessageMode alone.
 */
namespace Velmora.Protocol;

public sealed class USceneLogin() : UMessageBase(MessageMode.U_SCENE_LOGIN);

public sealed class USceneBar() : UMessageBase(MessageMode.U_SCENE_BAR);

public sealed class USceneFriend() : UMessageBase(MessageMode.U_SCENE_FRIEND);

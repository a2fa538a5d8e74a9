using System.Runtime.CompilerServices;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A part of the screen that changes something of the knight, with the buttons for it.</summary>
public abstract class CreationPage : Component
{
    protected CreationKnight Knight { get; private set; } = null!;

    protected VelmoraAvatar currentAvatar => Knight.currentAvatar;

    public virtual void Set(CreationKnight knight)
    {
        Knight = knight;
        knight.LookLoaded += SetupDefaultLayout;
    }

    /// <summary>Puts the buttons and sliders where a look has them.</summary>
    protected abstract void SetupDefaultLayout(KnightData knight);

    protected static void Choose(CreateCharacterBtn.Type type, int index) => EventManager.Send(CreationEvents.UpdateCreateCharacterBtn, (type, index));

    /// <summary>Lets the buttons know which one was pressed.</summary>
    protected static int Take(CreateCharacterBtn button)
    {
        EventManager.Send(CreationEvents.CreateCharacterBtn, button);
        return button.btnIndex;
    }

    /// <summary>The figure is being built and takes no other look yet.</summary>
    protected bool IsLoading([CallerMemberName] string operation = "")
    {
        if (currentAvatar.IsAvatarLoading)
            Log.Warning($"{operation}: IsAvatarLoading");
        return currentAvatar.IsAvatarLoading;
    }
}

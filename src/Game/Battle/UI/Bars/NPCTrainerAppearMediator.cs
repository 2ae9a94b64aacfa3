/*
 * Stages a trainer's entrance when the window opens and unloads the picture when it closes. OnShow
 * takes the picture's number, the attacker and a reset flag from its arguments; OnHide uses the
 * number kept in mImgID to find the texture again.
 */
namespace Game;

/// <summary>A trainer's entrance: the picture swings in, with effects and a look of the camera.</summary>
public class NPCTrainerAppearMediator : UITemplateMediator<NPCTrainerAppearView>
{
    private const uint TrainerPictures = 4;

    private uint mImgID;
    private QVG3dEffect? mBgEffect;
    private QVG3dEffect? mBoolEffect;

    public override void OnShow(object?[]? args)
    {
        // Arguments of another shape skip the entrance, but base.OnShow still runs. The camera
        // moves just for a BattleCharacter.
        if (args is [IConvertible picture, Character attacker, bool isReset, ..])
        {
            mImgID = Convert.ToUInt32(picture);
            mBgEffect = new QVG3dEffect(NPCTrainerConst.BgEffectID);
            mBoolEffect = new QVG3dEffect(NPCTrainerConst.BoolEffectID);
            if (attacker is BattleCharacter fighter)
                Lifetimes.Battle.Start(BattleHelper.PlayCameraAni(NPCTrainerConst.CameraID, fighter, null, 0, isReset, true));
            if (View.Alive()?.texture.Alive() is { } widget)
            {
                QVAnimationManager.AttachToAnimation(widget.Owner, NPCTrainerConst.TextureAniID, 0, int.MaxValue, false);
                ResourceTexture.SetTexture(widget, TrainerPictures, mImgID, null);
            }
        }
        base.OnShow(args);
    }

    public override void OnHide()
    {
        base.OnHide();
        // The widget must let go of the texture before it is unloaded below, or it would go on
        // pointing at an unloaded asset.
        View.Alive()?.texture.Alive()?.MainTexture = null;
        mBgEffect = mBoolEffect = null;
        var id = ResourceTexture.GetTextureID(TrainerPictures, mImgID);
        ResourceManager.UnloadAssets(ResourceTexture.ResTypeName, id);
        ResourceManager.UnloadSerialize(ResourceTexture.ResTypeName, id);
    }
}

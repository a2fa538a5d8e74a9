// What all shaders of a camera's picture share: see FrameBlock.
layout(std140) uniform Frame
{
    mat4 toClip;
    mat4 toShadow;          // to 0 to 1 in the shadow map
    vec4 eye;               // w: width of the outline by half the picture's height
    vec4 sun;               // where it stands; w: width of the picture by its height
    vec4 sunColor;
    vec4 shade;
    vec4 under;             // what the shade of undersides is multiplied with
    vec4 rim;               // w: strength
    vec4 rimFrom;
    vec4 fog;               // w: strength
    vec4 fogRange;          // from, 1 / (to - from) in metres; z: how much the lens narrows
    vec4 lampPlaces[8];     // w: radius
    vec4 lampColors[8];
};
